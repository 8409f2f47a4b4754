/*
 * Maps class names to the type records that RegisterComponent gets, and finds a class's declared
 * fields by running its declaration on a throwaway object. The map holds bare pointers, so a
 * registered type must outlive every lookup.
 */
#include "engine/scene/ComponentType.h"

#include <map>
#include <memory>

#include "engine/scene/Component.h"

namespace engine {
namespace {

// Built on first use, since registrations run during static initialization, in no fixed order
// across source files.
std::map<std::string, const ComponentType*, std::less<>>& Registry() {
  static std::map<std::string, const ComponentType*, std::less<>> types;
  return types;
}

}  // namespace

const std::vector<Field>& ComponentType::Fields() const {
  if (!fields_known && create) {
    // Set before create(), so that a constructor asking for these fields gets an empty list
    // instead of recursing.
    fields_known = true;
    struct Free {
      void operator()(Component* c) const { delete c; }
    };
    const std::unique_ptr<Component, Free> sample(create());
    known_fields = declare(sample.get());
  }
  return known_fields;
}

bool RegisterComponent(const ComponentType& type) {
  return Registry().emplace(type.name, &type).second;
}

const ComponentType* FindComponentType(std::string_view name) {
  const auto found = Registry().find(name);
  return found == Registry().end() ? nullptr : found->second;
}

namespace detail {

std::string PlainTypeName(const char* pretty_function) {
  // "… NameOf() [with T = ns::Class; std::string = …]"
  std::string_view text = pretty_function;
  text.remove_prefix(text.find("T = ") + 4);
  text = text.substr(0, text.find_first_of(";]"));
  // Looks only before '<': "ns::Box<ns::Item>" becomes "Box<ns::Item>".
  const auto colon = text.substr(0, text.find('<')).rfind("::");
  if (colon != std::string_view::npos) text.remove_prefix(colon + 2);
  return std::string(text);
}

}  // namespace detail
}  // namespace engine
