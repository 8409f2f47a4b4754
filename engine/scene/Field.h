#pragma once

#include <array>
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Value.h"
#include "engine/scene/Ref.h"

namespace engine {

class Component;
class GameObject;
struct ComponentType;
template <typename T>
const ComponentType& TypeOf();

// An asset reads and writes as its name.
enum class FieldKind { Bool, Number, Text, Vector, Color, Object, Component, List, Record, Asset };

// While a tree is copied, tells where an object of the original stands in the copy.
class CopyMap {
 public:
  virtual GameObject* Find(GameObject* original) const = 0;  // the original itself if outside
  virtual Component* Find(Component* original) const = 0;
};

// What the engine can do with the fields of one C++ type.
struct FieldType {
  FieldKind kind;
  const FieldType* element = nullptr;                      // of a list
  const ComponentType& (*component)() = nullptr;           // what a component reference points to
  const std::vector<struct Field>& (*record)() = nullptr;  // the fields of a nested record
  const std::type_info* asset = nullptr;                   // what an asset's name must lead to
  std::size_t fixed_count = 0;                             // of an array
  void (*copy)(void* to, const void* from, const CopyMap&) = nullptr;
  bool (*read)(void* to, const Value&) = nullptr;  // plain values; false if it doesn't fit
  Value (*write)(const void* from) = nullptr;
  bool (*point)(void* to, GameObject*) = nullptr;  // references; false if it has no such component
  bool (*is_set)(const void*) = nullptr;           // references
  void (*resize)(void* list, std::size_t) = nullptr;
  std::size_t (*size)(const void* list) = nullptr;
  void* (*at)(void* list, std::size_t) = nullptr;
};

// A field that a layout sets.
struct Field {
  std::string name;
  std::size_t offset;
  const FieldType* type;
  int count;      // entries that a default layout makes of a list
  bool optional;  // may be absent in a layout
};

template <typename M>
const FieldType& FieldTypeOf();

inline constexpr struct OptionalField {
} optional;

// Collects the fields that a component or a nested record declares in Fields(FieldVisitor&).
class FieldVisitor {
 public:
  explicit FieldVisitor(void* base) : base_(static_cast<char*>(base)) {}

  template <typename M>
  void operator()(const char* name, M& member, int count = 3) {
    Add(name, &member, FieldTypeOf<M>(), count, false);
  }
  template <typename M>
  void operator()(const char* name, M& member, OptionalField) {
    Add(name, &member, FieldTypeOf<M>(), 3, true);
  }
  template <typename M>
  void operator()(const char* name, M& member, int count, OptionalField) {
    Add(name, &member, FieldTypeOf<M>(), count, true);
  }
  std::vector<Field> Take() { return std::move(fields_); }

 private:
  void Add(const char* name, void* member, const FieldType& type, int count, bool is_optional) {
    fields_.push_back({name, static_cast<std::size_t>(static_cast<char*>(member) - base_), &type,
                       count, is_optional});
  }
  char* base_;
  std::vector<Field> fields_;
};

#define FIELD(member) #member, member

namespace detail {

Component* FindComponent(GameObject* object, const ComponentType& type);

template <typename M>
void CopyPlain(void* to, const void* from, const CopyMap&) {
  *static_cast<M*>(to) = *static_cast<const M*>(from);
}

template <typename M>
FieldType PlainField(FieldKind kind) {
  FieldType t{.kind = kind};
  t.copy = CopyPlain<M>;
  t.read = [](void* to, const Value& v) { return v.To(*static_cast<M*>(to)); };
  t.write = [](const void* from) { return Value(*static_cast<const M*>(from)); };
  return t;
}

template <typename M>
struct MakeFieldType;

template <typename M>
requires std::is_arithmetic_v<M>
struct MakeFieldType<M> {
  static FieldType Make() {
    return PlainField<M>(std::is_same_v<M, bool> ? FieldKind::Bool : FieldKind::Number);
  }
};
// The name that an enumeration has for a value, or none. What indexes an array must not come
// unchecked from a file.
template <auto kValue>
constexpr std::string_view NameOfValue() {
  // "… [with auto kValue = Color::Red]", but "… = (Color)7"
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_prefix(text.find("kValue = ") + 9);
  text = text.substr(0, text.find_first_of(";]"));
  return text[0] == '(' ? "" : text.substr(text.rfind(':') + 1);
}
template <typename M>
constexpr auto kValueNames = []<int... i>(std::integer_sequence<int, i...>) {
  return std::array{NameOfValue<static_cast<M>(i)>()...};
}
(std::make_integer_sequence<int, 32>());

// From the number or the name.
template <typename M>
bool ReadEnumerator(const Value& value, M& out) {
  const auto& names = kValueNames<M>;
  std::size_t number = 0;
  if (const std::string_view name = value.AsText(); !name.empty())
    while (number < names.size() && names[number] != name) ++number;
  else if (!value.To(number))
    return false;
  if (number >= names.size() || names[number].empty()) return false;
  out = static_cast<M>(number);
  return true;
}

template <typename M>
requires std::is_enum_v<M>
struct MakeFieldType<M> {
  static FieldType Make() {
    FieldType t{.kind = FieldKind::Number};
    t.copy = CopyPlain<M>;
    t.read = [](void* to, const Value& v) { return ReadEnumerator(v, *static_cast<M*>(to)); };
    t.write = [](const void* from) {
      return Value(static_cast<int>(*static_cast<const M*>(from)));
    };
    return t;
  }
};
template <>
struct MakeFieldType<std::string> {
  static FieldType Make() { return PlainField<std::string>(FieldKind::Text); }
};
template <>
struct MakeFieldType<Vec2> {
  static FieldType Make() { return PlainField<Vec2>(FieldKind::Vector); }
};
template <>
struct MakeFieldType<Vec3> {
  static FieldType Make() { return PlainField<Vec3>(FieldKind::Vector); }
};
template <>
struct MakeFieldType<Color> {
  static FieldType Make() { return PlainField<Color>(FieldKind::Color); }
};

template <>
struct MakeFieldType<Ref<GameObject>> {
  static FieldType Make();
};
template <typename T>
struct MakeFieldType<Ref<T>> {
  using M = Ref<T>;
  static FieldType Make() {
    FieldType t{.kind = FieldKind::Component};
    t.component = &TypeOf<T>;
    t.copy = [](void* to, const void* from, const CopyMap& map) {
      T* original = static_cast<const M*>(from)->Get();
      *static_cast<M*>(to) =
          original ? static_cast<T*>(map.Find(static_cast<Component*>(original))) : nullptr;
    };
    t.point = [](void* to, GameObject* object) {
      *static_cast<M*>(to) = static_cast<T*>(FindComponent(object, TypeOf<T>()));
      return static_cast<M*>(to)->Get() != nullptr;
    };
    t.is_set = [](const void* from) { return static_cast<const M*>(from)->Get() != nullptr; };
    return t;
  }
};

template <typename L>
FieldType ListField() {
  using E = typename L::value_type;
  FieldType t{.kind = FieldKind::List};
  t.element = &FieldTypeOf<E>();
  t.copy = [](void* to, const void* from, const CopyMap& map) {
    const L& source = *static_cast<const L*>(from);
    L& target = *static_cast<L*>(to);
    if constexpr (requires { target.resize(1); }) target.resize(source.size());
    const auto copy = FieldTypeOf<E>().copy;
    for (std::size_t i = 0; i < source.size(); ++i) copy(&target[i], &source[i], map);
  };
  t.size = [](const void* list) { return static_cast<const L*>(list)->size(); };
  t.at = [](void* list, std::size_t i) -> void* { return &(*static_cast<L*>(list))[i]; };
  return t;
}
template <typename E>
struct MakeFieldType<std::vector<E>> {
  static FieldType Make() {
    FieldType t = ListField<std::vector<E>>();
    t.resize = [](void* list, std::size_t n) { static_cast<std::vector<E>*>(list)->resize(n); };
    return t;
  }
};
template <typename E, std::size_t N>
struct MakeFieldType<std::array<E, N>> {
  static FieldType Make() {
    FieldType t = ListField<std::array<E, N>>();
    t.fixed_count = N;
    t.resize = [](void*, std::size_t) {};
    return t;
  }
};

// A nested record declares its own fields: void Fields(FieldVisitor&).
template <typename R>
requires requires(R& r, FieldVisitor& f) {
  r.Fields(f);
}
struct MakeFieldType<R> {
  static const std::vector<Field>& RecordFields() {
    static const std::vector<Field> fields = [] {
      R sample;
      FieldVisitor visitor(&sample);
      sample.Fields(visitor);
      return visitor.Take();
    }();
    return fields;
  }
  static FieldType Make() {
    FieldType t{.kind = FieldKind::Record};
    t.record = &RecordFields;
    t.copy = [](void* to, const void* from, const CopyMap& map) {
      for (const Field& f : RecordFields())
        f.type->copy(static_cast<char*>(to) + f.offset, static_cast<const char*>(from) + f.offset,
                     map);
    };
    return t;
  }
};

}  // namespace detail

template <typename M>
const FieldType& FieldTypeOf() {
  static const FieldType type = detail::MakeFieldType<M>::Make();
  return type;
}

}  // namespace engine
