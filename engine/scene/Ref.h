#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>

namespace engine {

// Thrown when an empty reference is used: a missing scene or dialog is an ordinary failure.
class NullReference : public std::runtime_error {
 public:
  NullReference() : std::runtime_error("reference to an object that does not exist") {}
};

// What a Ref can point to: scene objects and their components.
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

 protected:
  Object();
  virtual ~Object();
  void ForgetRefs();  // from now on every Ref to this object reads as empty

 private:
  template <typename T>
  friend class Ref;
  friend struct RefSlot;
  struct RefSlot* slot_;
};

// Outlives its object, so that old references can be told from live ones. Slots are reused.
struct RefSlot {
  std::uint32_t generation = 0;
  RefSlot* next_free = nullptr;
  static RefSlot* Take();
  void GiveBack();
};

// A reference to a scene object that notices when the object is gone.
template <typename T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : object_(object) {
    if (object) slot_ = static_cast<const Object*>(object)->slot_;  // none once it is destroyed
    if (slot_) generation_ = slot_->generation;
  }
  template <typename U>
  requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
      : Ref(other.Get()) {}

  T* Get() const { return slot_ && slot_->generation == generation_ ? object_ : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    T* object = Get();
    if (!object) throw NullReference();
    return *object;
  }
  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  T* object_ = nullptr;
  RefSlot* slot_ = nullptr;
  std::uint32_t generation_ = 0;
};

template <typename T>
Ref(T*) -> Ref<T>;

}  // namespace engine
