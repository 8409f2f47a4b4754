#pragma once

#include <array>
#include <bit>
#include <cstring>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>

#include "engine/base/TextEncoding.h"

// Records on the wire: 32-bit numbers, texts in fields of fixed width, arrays and records of them,
// back to back. A record names its fields once, and decoding, encoding and its size follow:
//
//   struct PLACE {
//     std::string Name;
//     std::array<int, 3> Visitors{};
//     static constexpr auto Wire(auto& r) { return wire::Fields(wire::Utf16<42>(r.Name),
//     r.Visitors); }
//   };
//   static_assert(wire::Size<PLACE> == 54);
namespace engine::wire {

static_assert(std::endian::native == std::endian::little);

// A text, or an array of texts, each in a field of `width` bytes.
template <TextCodec codec, std::size_t width, typename T>
struct TextField {
  T& text;
};
template <std::size_t width, typename T>
constexpr auto Utf8(T& text) {
  return TextField<TextCodec::Utf8, width, T>{text};
}
template <std::size_t width, typename T>
constexpr auto Utf16(T& text) {
  return TextField<TextCodec::Utf16, width, T>{text};
}
template <std::size_t width, typename T>
constexpr auto Name(T& text) {
  return TextField<TextCodec::Name, width, T>{text};
}
template <std::size_t width, typename T>
constexpr auto Cp949(T& text) {
  return TextField<TextCodec::Cp949, width, T>{text};
}

// Variables stay references; text fields are held as they are.
template <typename... T>
constexpr std::tuple<T...> Fields(T&&... fields) {
  return {std::forward<T>(fields)...};
}

template <typename T>
using FieldsOf = decltype(T::Wire(std::declval<T&>()));

// How one type lies on the wire. `kFlat` types lie in memory exactly as on the wire.
template <typename T>
struct Layout {  // a record
  template <typename Tuple>
  struct Of;
  template <typename... F>
  struct Of<std::tuple<F...>> {
    static constexpr std::size_t kSize = (Layout<std::remove_cvref_t<F>>::kSize + ... + 0);
    static constexpr bool kFlat = (Layout<std::remove_cvref_t<F>>::kFlat && ...);
  };
  static constexpr std::size_t kSize = Of<FieldsOf<T>>::kSize;

  // Numbers alone, named in the order in which they are declared.
  static constexpr bool IsFlat() {
    if constexpr (Of<FieldsOf<T>>::kFlat && sizeof(T) == kSize) {
      constexpr T record{};
      return std::apply(
          [](const auto&... f) {
            const void* last = nullptr;
            return ((last == nullptr || last < static_cast<const void*>(&f) ? (last = &f, true)
                                                                            : false) &&
                    ...);
          },
          T::Wire(record));
    }
    return false;
  }
  static constexpr bool kFlat = IsFlat();
};
template <typename T>
requires std::is_same_v<T, int> || std::is_same_v<T, float>
struct Layout<T> {
  static constexpr std::size_t kSize = 4;
  static constexpr bool kFlat = true;
};
template <typename T, std::size_t n>
struct Layout<std::array<T, n>> {
  static constexpr std::size_t kSize = n * Layout<T>::kSize;
  static constexpr bool kFlat = Layout<T>::kFlat;
};
template <TextCodec codec, std::size_t width, typename T>
struct Layout<TextField<codec, width, T>> {
  static constexpr std::size_t kSize = width;
  static constexpr bool kFlat = false;
};
template <TextCodec codec, std::size_t width, typename T>
requires requires {
  std::tuple_size<std::remove_const_t<T>>::value;
}
struct Layout<TextField<codec, width, T>> {
  static constexpr std::size_t kSize =
      std::tuple_size_v<std::remove_const_t<T>> *
      Layout<TextField<codec, width, typename T::value_type>>::kSize;
  static constexpr bool kFlat = false;
};

template <typename T>
inline constexpr std::size_t Size = Layout<std::remove_cvref_t<T>>::kSize;

// Reads one value at `at`, which must hold Size<T> bytes, and moves `at` behind it.
template <typename T>
void Decode(const char*& at, T&& value) {
  using Value = std::remove_cvref_t<T>;
  if constexpr (Layout<Value>::kFlat) {
    std::memcpy(&value, at, Size<Value>);
    at += Size<Value>;
  } else if constexpr (requires { value.size(); }) {
    for (auto& element : value) Decode(at, element);
  } else {
    std::apply([&](auto&&... f) { (Decode(at, f), ...); }, Value::Wire(value));
  }
}
template <TextCodec codec, std::size_t width, typename T>
void Decode(const char*& at, TextField<codec, width, T> field) {
  if constexpr (std::is_same_v<T, std::string>) {
    DecodeText(codec, {at, width}, field.text);
    at += width;
  } else {
    for (auto& text : field.text) {
      Decode(at, TextField<codec, width, std::remove_reference_t<decltype(text)>>{text});
    }
  }
}

template <typename T>
void Encode(char*& at, const T& value) {
  if constexpr (Layout<T>::kFlat) {
    std::memcpy(at, &value, Size<T>);
    at += Size<T>;
  } else if constexpr (requires { value.size(); }) {
    for (const auto& element : value) Encode(at, element);
  } else {
    std::apply([&](const auto&... f) { (Encode(at, f), ...); }, T::Wire(value));
  }
}
template <TextCodec codec, std::size_t width, typename T>
void Encode(char*& at, const TextField<codec, width, T>& field) {
  if constexpr (std::is_convertible_v<T, std::string_view>) {
    EncodeText(codec, field.text, {at, width});
    at += width;
  } else {
    for (const auto& text : field.text) {
      Encode(at, TextField<codec, width, std::remove_reference_t<decltype(text)>>{text});
    }
  }
}

// Reads values one after the other and never passes the end of its bytes.
class Reader {
 public:
  explicit Reader(std::string_view bytes) : at_(bytes.data()), end_(at_ + bytes.size()) {}

  std::size_t Left() const { return end_ - at_; }
  void Skip(std::size_t bytes) {
    Need(bytes);
    at_ += bytes;
  }
  // Fills variables, records and text fields.
  template <typename... T>
  Reader& Read(T&&... values) {
    Need((Size<T> + ...));
    (Decode(at_, values), ...);
    return *this;
  }
  template <typename T = int>
  T Get() {
    T value{};
    Read(value);
    return value;
  }
  template <TextCodec codec, std::size_t width>
  std::string Text() {
    std::string text;
    Read(TextField<codec, width, std::string>{text});
    return text;
  }

 private:
  void Need(std::size_t bytes) const {
    if (Left() < bytes) throw std::out_of_range("The message is shorter than its layout.");
  }
  const char* at_;
  const char* end_;
};

// Appends values to a buffer.
template <typename... T>
void Append(std::string& out, const T&... values) {
  const std::size_t start = out.size();
  out.resize(start + (Size<T> + ... + 0));
  [[maybe_unused]] char* at = out.data() + start;
  (Encode(at, values), ...);
}

}  // namespace engine::wire

namespace wire = engine::wire;
