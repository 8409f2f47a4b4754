#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/scene/Field.h"

namespace engine {

// What the engine knows of a component class.
struct ComponentType {
  std::string name;
  Component* (*create)();  // null for classes that only serve as a base
  bool (*is_instance)(const Component*);
  std::vector<Field> (*declare)(Component*);
  bool has_first_frame, has_update, has_late_update;
  int update_order;
  // Makes a fresh object look like such a widget; inherited by derived classes.
  void (*default_look)(GameObject&, std::string_view caption);

  // The declared fields; found once, on a first object of the class.
  const std::vector<Field>& Fields() const;

  mutable std::vector<Field> known_fields = {};
  mutable bool fields_known = false;
};

// Makes a class known by its name, so that layouts can use it. One line in its source file.
#define COMPONENT(T)                                  \
  [[maybe_unused]] static const bool registered_##T = \
      ::engine::RegisterComponent(::engine::TypeOf<T>())

bool RegisterComponent(const ComponentType& type);
const ComponentType* FindComponentType(std::string_view name);

namespace detail {
std::string PlainTypeName(const char* pretty_function);
template <typename T>
std::string NameOf() {
  return PlainTypeName(__PRETTY_FUNCTION__);
}
}  // namespace detail

template <typename T>
const ComponentType& TypeOf() {
  // A hook that the class or one of its bases overrides has another class in its pointer's type.
  static const ComponentType type{
      .name = detail::NameOf<T>(),
      .create =
          [] {
            if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
              return +[]() -> Component* { return new T; };
            else
              return static_cast<Component* (*)()>(nullptr);
          }(),
      .is_instance = [](const Component* c) { return dynamic_cast<const T*>(c) != nullptr; },
      .declare =
          [](Component* c) {
            FieldVisitor visitor(c);
            static_cast<T*>(c)->Fields(visitor);
            return visitor.Take();
          },
      .has_first_frame = !std::is_same_v<decltype(&T::OnFirstFrame), void (Component::*)()>,
      .has_update = !std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>,
      .has_late_update = !std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>,
      .update_order = T::kUpdateOrder,
      .default_look =
          [] {
            if constexpr (requires(GameObject & o) { T::DefaultLook(o, std::string_view()); })
              return &T::DefaultLook;
            else
              return static_cast<void (*)(GameObject&, std::string_view)>(nullptr);
          }(),
  };
  return type;
}

}  // namespace engine
