#pragma once

#include <array>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>
#include <type_traits>

// What hears events derives from this: an object that dies while still registered is taken off the
// bus, so that no event ever reaches a dead screen.
class VHListener {
 protected:
  VHListener() = default;
  ~VHListener();

 private:
  friend class VHMessengerInternal;
  bool _HasRegistered = false;
};

// A handler's kind and argument types in one number, the same in every library of the process:
// a hash, then how many arguments travel by reference, then how many there are.
enum class VHHandlerType : std::uint64_t {};
std::string VHHandlerTypeName(VHHandlerType type);  // such as VHRefCallback1`3

namespace vh_handler {

template <typename Signature>
consteval std::uint64_t Hash() {
  std::uint64_t hash = 14695981039346656037u;
  for (const char c : std::string_view(__PRETTY_FUNCTION__))
    hash = (hash ^ static_cast<unsigned char>(c)) * 1099511628211u;
  return hash;
}

template <typename Signature>
struct TypeOf;
template <typename... A>
struct TypeOf<void(A...)> {
  static constexpr VHHandlerType value{Hash<void(A...)>() << 8 |
                                       (0 + ... + std::uint64_t{std::is_reference_v<A>}) << 4 |
                                       sizeof...(A)};
};
template <>
struct TypeOf<void(...)> {  // not fixed
  static constexpr VHHandlerType value{0};
};

// How an argument reaches a handler: large values are shared, and copied only by who asks for a
// copy.
template <typename A>
using Pass = std::conditional_t<std::is_reference_v<A> || std::is_scalar_v<A>, A, const A&>;

// A method may take an argument as the event carries it, or only look at it.
template <typename A, typename P>
inline constexpr bool Fits = std::is_same_v<std::remove_cvref_t<A>, std::remove_cvref_t<P>> &&
                             (std::is_reference_v<A>
                                  ? std::is_lvalue_reference_v<P>
                                  : !std::is_reference_v<P> ||
                                        std::is_const_v<std::remove_reference_t<P>>);

template <typename Signature, typename Method>
inline constexpr bool Takes = false;
template <typename... A, typename C, typename... P>
requires(sizeof...(A) ==
         sizeof...(P)) inline constexpr bool Takes<void(A...), void (C::*)(P...)> = (true && ... &&
                                                                                     Fits<A, P>);

}  // namespace vh_handler

// A method bound to its object. Two are equal when object and method are.
class VHHandlerBase {
 public:
  VHHandlerType Type() const { return _Type; }
  VHListener* Target() const { return _Target; }
  bool IsNull() const { return !_Target || !_Call; }
  friend bool operator==(const VHHandlerBase& a, const VHHandlerBase& b) {
    return a._Target == b._Target && a._Method == b._Method;
  }

  // Reads the handler before it calls: the call may end it.
  template <typename... A>
  void Call(vh_handler::Pass<A>... args) const {
    reinterpret_cast<Caller<A...>>(_Call)(*this, args...);
  }

 protected:
  template <typename... A>
  using Caller = void (*)(const VHHandlerBase&, vh_handler::Pass<A>...);

  VHListener* _Target = nullptr;
  std::array<std::byte, 2 * sizeof(void*)> _Method{};  // the bytes of a pointer to member
  void (*_Call)() = nullptr;
  VHHandlerType _Type{};
};

template <typename Signature>
class VHHandler;

template <typename... A>
class VHHandler<void(A...)> : public VHHandlerBase {
 public:
  VHHandler(std::nullptr_t = nullptr) { _Type = vh_handler::TypeOf<void(A...)>::value; }

  template <std::derived_from<VHListener> C, typename B, typename... P>
  requires std::derived_from<C, B> VHHandler(C* target, void (B::*method)(P...)) : VHHandler() {
    static_assert(vh_handler::Takes<void(A...), void (B::*)(P...)>,
                  "the method must take exactly the arguments that the event carries");
    using Method = void (C::*)(P...);
    static_assert(sizeof(Method) == sizeof _Method);
    if (!method) return;
    const Method own = method;
    std::memcpy(_Method.data(), &own, sizeof own);
    _Target = target;
    const Caller<A...> call = [](const VHHandlerBase& self, vh_handler::Pass<A>... args) {
      Method bound;
      std::memcpy(&bound, static_cast<const VHHandler&>(self)._Method.data(), sizeof bound);
      (static_cast<C*>(self.Target())->*bound)(args...);
    };
    _Call = reinterpret_cast<void (*)()>(call);
  }
};
