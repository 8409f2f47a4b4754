/*
 * Builds object trees from layout values and fills the fields of their components. Builder first
 * makes the objects and components, noting each component with its members, and SetFields then
 * hands these to a FieldSetter, when the tree is complete. Fields that a layout leaves out are
 * looked up by name among the objects below the component's owner; BindByName offers that step
 * alone. What doesn't fit is added to a list of problems and the work goes on. The layouts must
 * stay in place until the fields are set, since the notes point into them.
 */
#include "engine/scene/Layout.h"

#include <algorithm>
#include <cctype>

#include "engine/scene/Engine.h"

namespace engine {
namespace {

LayoutFinder finder = nullptr;
constexpr int kMostDepth = 100;  // nodes below nodes

// By its path; each name may stand at any depth below the one before.
GameObject* FindPathBelow(GameObject& scope, std::string_view path) {
  // Each step takes the nearest object of that name and never goes back. For "Row/Label" with two
  // objects named Row, the nearer one is searched for Label, and the result is null if it has
  // none, even if the other has one. An empty path gives the scope itself.
  GameObject* found = &scope;
  while (found && !path.empty()) {
    const std::size_t end = std::min(path.find('/'), path.size());
    found = found->FindBelow(path.substr(0, end));
    path.remove_prefix(std::min(end + 1, path.size()));
  }
  return found;
}

// Tells whether a component between the two has a field of the object's name: then it is that one's.
bool IsOfAnother(const GameObject& object, const GameObject& scope) {
  // Looks at the objects strictly between the two. If a Row below the scope has a component with a
  // field "title", an object "title" below that Row belongs to the Row's component, not to the
  // scope's.
  for (const GameObject* o = object.Parent(); o && o != &scope; o = o->Parent())
    for (const Component* c : o->Components())
      if (std::ranges::find(c->Type().Fields(), object.Name(), &Field::name) !=
          c->Type().Fields().end())
        return true;
  return false;
}

// Fills fields, of a component or of a record inside it, from a layout's members.
class FieldSetter {
 public:
  FieldSetter(std::string where, std::vector<std::string>& problems)
      : where_(std::move(where)), problems_(problems) {}

  // Works in two passes: first the members that are given, then a search by name for fields that
  // are absent or null. `base` is the start of the component or record that the field offsets
  // count from.
  void SetAll(const std::vector<Field>& fields, char* base, const Value& members,
              GameObject& scope) {
    for (const auto& [name, value] : members.AsMembers()) {
      const Field* field = nullptr;
      for (const Field& f : fields)
        if (f.name == name) field = &f;
      if (!field)
        Problem("has no field " + name);
      else
        Set(name, *field->type, base + field->offset, value, scope);
    }
    for (const Field& f : fields)
      if (members[f.name].IsNull()) ByName(f, base + f.offset, scope);
  }

  // Fills only what is still open: a reference that isn't set, or an empty list of objects or
  // records. A list with a fixed count never looks empty, so it is filled here in any case.
  void ByName(const Field& field, void* at, GameObject& scope) {
    const FieldType& type = *field.type;
    if (type.point && !type.is_set(at)) {
      if (GameObject* found = FindNamed(field.name, scope)) type.point(at, found);
    } else if (type.kind == FieldKind::List && NeedsObjects(*type.element) &&
               (type.fixed_count || type.size(at) == 0)) {
      if (GameObject* holder = FindNamed(field.name, scope)) FromChildren(type, at, *holder);
    }
  }

 private:
  void Problem(const std::string& text) { problems_.push_back(where_ + " " + text); }

  // Prefers an object that no component in between claims, and falls back on a claimed one.
  // FindAllBelow lists nearer ones first, so the nearest wins in either group; a second unclaimed
  // one is reported but changes nothing.
  GameObject* FindNamed(const std::string& name, GameObject& scope) {
    GameObject *own = nullptr, *other = nullptr;
    for (GameObject* found : scope.FindAllBelow(name)) {
      GameObject*& first = IsOfAnother(*found, scope) ? other : own;
      if (!first)
        first = found;
      else if (first == own)
        Problem("field " + name + " could mean more than one object: give its path");
    }
    return own ? own : other;
  }

  static bool NeedsObjects(const FieldType& type) {
    return type.point || type.kind == FieldKind::Record;
  }

  void FromChildren(const FieldType& list, void* at, GameObject& holder) {
    std::vector<GameObject*> children(holder.Children().begin(), holder.Children().end());
    // Children without the component are dropped before the list is sized, so they leave no gaps:
    // of five children, two of them without it, three entries remain.
    if (list.element->kind == FieldKind::Component)
      std::erase_if(children, [&](GameObject* o) {
        return !detail::FindComponent(o, list.element->component());
      });
    list.resize(at, children.size());
    // A list may not take the size that was asked for, so the loop keeps to the smaller of the two
    // counts.
    const std::size_t count = std::min(children.size(), list.size(at));
    for (std::size_t i = 0; i < count; ++i) {
      void* entry = list.at(at, i);
      // A reference gets the child itself. A record gets no members, so its fields are looked up
      // by name with that child as the scope.
      if (list.element->point)
        list.element->point(entry, children[i]);
      else
        SetAll(list.element->record(), static_cast<char*>(entry), Value(), *children[i]);
    }
  }

  void Set(const std::string& name, const FieldType& type, void* at, const Value& value,
           GameObject& scope) {
    if (type.kind == FieldKind::List) return SetList(name, type, at, value, scope);
    if (type.kind == FieldKind::Record)
      return SetAll(type.record(), static_cast<char*>(at), value, scope);
    if (type.read) {
      if (!type.read(at, value)) Problem("field " + name + " can't be " + WriteJson(value, false));
      return;
    }
    // Left open here; SetAll looks for the field by name in its second pass.
    if (value.IsNull()) return;
    GameObject* object = FindPathBelow(scope, value.AsText());
    if (!object || !type.point(at, object))
      Problem("field " + name + " finds nothing at \"" + std::string(value.AsText()) + "\"");
  }

  void SetList(const std::string& name, const FieldType& type, void* at, const Value& value,
               GameObject& scope) {
    const std::string_view path = value.AsText();
    if (path.ends_with("/*")) {
      if (!NeedsObjects(*type.element)) return Problem("field " + name + " holds no objects");
      if (GameObject* holder = FindPathBelow(scope, path.substr(0, path.size() - 2)))
        return FromChildren(type, at, *holder);
      return Problem("field " + name + " finds nothing at \"" + std::string(path) + "\"");
    }
    const Value::List& entries = value.AsList();
    type.resize(at, entries.size());
    if (type.size(at) < entries.size()) Problem("field " + name + " has too many entries");
    for (std::size_t i = 0; i < std::min(entries.size(), type.size(at)); ++i)
      Set(name, *type.element, type.at(at, i), entries[i], scope);
  }

  std::string where_;
  std::vector<std::string>& problems_;
};

class Builder {
 public:
  explicit Builder(std::vector<std::string>& problems) : problems_(problems) {}

  GameObject& Build(const Value& node, GameObject* parent, int depth) {
    GameObject& object = GameObject::Create("Object", parent);
    Fill(object, node, depth);
    return object;
  }

  // Fields come last: they may point to any object of the tree.
  void SetFields() {
    // Runs in the order of noting. A component that a used layout brought and a node changes is
    // noted twice, so the node's members come later and overwrite the layout's.
    for (const Pending& p : pending_) {
      FieldSetter setter("\"" + p.component->Owner().Name() + "\": " + p.component->Type().name,
                         problems_);
      const std::vector<Field>& fields = p.component->Type().Fields();
      // A plain value in place of members goes to the component's first field, as if it had been
      // written with that field's name.
      const bool short_form = p.members->IsPlain() && !fields.empty();
      const Value members =
          short_form ? Value(Value::Members{{fields[0].name, *p.members}}) : Value();
      setter.SetAll(fields, reinterpret_cast<char*>(p.component), short_form ? members : *p.members,
                    p.component->Owner());
    }
  }

 private:
  // `merge`: a used layout has filled the object already, and this node changes it.
  void Fill(GameObject& object, const Value& node, int depth, bool merge = false) {
    if (const std::string_view other = node["use"].AsText(); !other.empty()) {
      const Value& used = finder ? finder(other) : null_;
      // Layouts are told apart by address. Those being filled in stay in in_use_ while their
      // children are built, so a layout that uses itself further down is caught too, before the
      // recursion runs on.
      const bool ring = std::ranges::find(in_use_, &used) != in_use_.end();
      if (used.IsNull() || ring) {
        problems_.push_back("no layout \"" + std::string(other) + "\" to use" +
                            (ring ? " inside itself" : ""));
      } else {
        in_use_.push_back(&used);
        Fill(object, used, depth);
        in_use_.pop_back();
      }
      // From here on the node's children are matched by name with those the used layout made, so
      // they change them instead of adding doubles.
      merge = true;
    }
    // Keys with a path wait for the second loop, because the objects they name may come from
    // "children" in the first.
    for (const auto& [key, value] : node.AsMembers())
      if (key.find('/') == key.npos) SetMember(object, key, value, depth, merge);
    for (const auto& [key, value] : node.AsMembers())
      if (key.find('/') != key.npos) SetBelow(object, key, value, depth);
  }

  void SetMember(GameObject& object, const std::string& key, const Value& value, int depth,
                 bool merge) {
    // A capital first letter means a component, anything else a property of the object. The cast
    // is needed because isupper is undefined for negative char values.
    if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0])))
      AddComponent(object, key, value);
    else if (!SetOwn(object, key, value, depth, merge))
      problems_.push_back("\"" + object.Name() + "\" can't take " + key + " " +
                          WriteJson(value, false).substr(0, 60));
  }

  // "Row/Label/Text": the member of the object "Label" below "Row", at any depth.
  void SetBelow(GameObject& object, std::string_view key, const Value& value, int depth) {
    // Splits at the last slash: in "Row/Label/Text" that is at 9, which leaves the path
    // "Row/Label" and the member "Text".
    const std::size_t slash = key.rfind('/');
    GameObject* target = FindPathBelow(object, key.substr(0, slash));
    if (target)
      SetMember(*target, std::string(key.substr(slash + 1)), value, depth, true);
    else
      problems_.push_back("\"" + object.Name() + "\" has no object for " + std::string(key));
  }

  void AddComponent(GameObject& object, const std::string& name, const Value& members) {
    const ComponentType* type = FindComponentType(name);
    if (!type || !type->create) {
      problems_.push_back("\"" + object.Name() + "\" has the unknown component " + name);
      return;
    }
    Component* component = nullptr;
    for (Component* c : object.Components())
      if (&c->Type() == type) component = c;  // a used layout brought it; this node changes it
    if (!component) component = object.AddComponent(*type);
    // Noted even if the component was there before, or the changes of this node would be lost.
    pending_.push_back({component, &members});
  }

  bool SetOwn(GameObject& object, const std::string& key, const Value& value, int depth,
              bool merge) {
    Vec3 v;
    if (key == "use") return true;
    if (key == "name") {
      object.SetName(std::string(value.AsText()));
    } else if (key == "tag") {
      object.SetTag(std::string(value.AsText()));
    } else if (key == "active") {
      object.SetActive(value.AsBool(true));
    } else if (key == "layer") {
      // Layers run from 0 to 31; anything else is refused and reported. The children keep their
      // own layers.
      int layer;
      if (!value.To(layer) || layer < 0 || layer > 31) return false;
      object.SetLayer(layer);
    } else if (key == "at") {
      if (!value.To(v)) return false;
      object.SetLocalPosition(v);
    } else if (key == "turn") {
      if (!value.To(v)) return false;
      object.SetLocalRotation(Quat::Euler(v));
    } else if (key == "scale") {
      if (!value.To(v)) return false;
      object.SetLocalScale(v);
    } else if (key == "rect") {
      return SetRect(object.Rect(), value);
    } else if (key == "fill") {
      return SetFill(object.Rect(), value);
    } else if (key == "place") {
      return SetPlace(object.Rect(), value.AsText());
    } else if (key == "position" || key == "size" || key == "grow") {
      return SetRect(object.Rect(), Value::Members{{key, value}});
    } else if (key == "children") {
      // The root has depth 0, so nodes down to depth 100 are made and the children of those are
      // refused. This also bounds the recursion.
      if (depth >= kMostDepth) return false;
      for (const Value& child : value.AsList()) {
        // Compares with direct children alone. Without `merge`, two children of the same name both
        // get made.
        GameObject* known = merge ? object.Child(child["name"].AsText()) : nullptr;
        if (known)
          Fill(*known, child, depth + 1, true);
        else
          Build(child, &object, depth + 1);
      }
    } else {
      return false;
    }
    return true;
  }

  static bool SetRect(UIRect& rect, const Value& value) {
    // A member that can't be read doesn't keep the later ones from being set; the caller still
    // gets false and reports the whole value.
    bool good = true;
    for (const auto& [key, v] : value.AsMembers()) {
      if (key == "anchors") {
        const Value::List& a = v.AsList();
        good &= a.size() == 4 && a[0].To(rect.anchor_min.x) && a[1].To(rect.anchor_min.y) &&
                a[2].To(rect.anchor_max.x) && a[3].To(rect.anchor_max.y);
      } else if (key == "pivot") {
        good &= v.To(rect.pivot);
      } else if (key == "position") {
        good &= v.To(rect.position);
      } else if (key == "grow") {
        good &= v.To(rect.grow);
      } else {
        good &= key == "size" && v.To(rect.size);
      }
    }
    return good;
  }

  static bool SetFill(UIRect& rect, const Value& value) {
    float left = 0, top = 0, right = 0, bottom = 0;
    const Value::List& list = value.AsList();
    // Two numbers mean the sides and then top and bottom; four mean left, top, right, bottom; a
    // single one holds for each side.
    if (Vec2 both; value.To(both)) {
      left = right = both.x;
      top = bottom = both.y;
    } else if (list.size() == 4) {
      if (!list[0].To(left) || !list[1].To(top) || !list[2].To(right) || !list[3].To(bottom))
        return false;
    } else if (!value.To(left)) {
      return false;
    } else {
      top = right = bottom = left;
    }
    // The size adds to the parent's, so margins make it negative. Margins of 10, 20, 30 and 40
    // give position (-10, 10) and size (-40, -60): in a parent 200 wide the width is 160, from 10
    // to 170. Pivot and grow go back to their defaults, so a "grow" set before is lost.
    rect = {.anchor_min = {0, 0},
            .anchor_max = {1, 1},
            .position = {(left - right) / 2, (bottom - top) / 2},
            .size = {-left - right, -top - bottom}};
    return true;
  }

  static bool SetPlace(UIRect& rect, std::string_view words) {
    // Starts in the middle, and each word changes one axis. "top wide" gives anchors (0, 1) to (1,
    // 1) and pivot (0.5, 1). On the same axis the later word wins: "wide left" ends with both
    // anchors at 0, while "left wide" stretches.
    Vec2 low{0.5f, 0.5f}, high = low, pivot = low;
    while (!words.empty()) {
      const std::size_t end = std::min(words.find(' '), words.size());
      const std::string_view word = words.substr(0, end);
      words.remove_prefix(std::min(end + 1, words.size()));
      if (word == "left" || word == "right")
        low.x = high.x = pivot.x = word == "right";
      else if (word == "bottom" || word == "top")
        low.y = high.y = pivot.y = word == "top";
      else if (word == "wide")
        low.x = 0, high.x = 1;
      else if (word == "high")
        low.y = 0, high.y = 1;
      else if (word != "middle")
        return false;
    }
    // Written only after the last word was understood, so a wrong one leaves the rectangle as it
    // was. The size stays in any case: with the default of 100, a wide rectangle is 100 wider than
    // its parent.
    rect.anchor_min = low;
    rect.anchor_max = high;
    rect.pivot = pivot;
    rect.position = {};
    return true;
  }

  // Owns neither: the component belongs to its object, the members to the layout they were read
  // from.
  struct Pending {
    Component* component;
    const Value* members;
  };
  const Value null_;
  std::vector<const Value*> in_use_;  // the layouts that are being filled in, each by the last
  std::vector<Pending> pending_;
  std::vector<std::string>& problems_;
};

}  // namespace

void SetLayoutFinder(LayoutFinder f) {
  finder = f;
}

// Returns a root even if there were problems, and adds to the list without clearing it. Having no
// parent, the root goes into a scene as Attach chooses.
GameObject& BuildLayout(const Value& layout, std::vector<std::string>& problems) {
  Builder builder(problems);
  GameObject& root = builder.Build(layout, nullptr, 0);
  builder.SetFields();
  return root;
}

// References that are set already stay. The problems are dropped here, so among several objects of
// a name the nearest is taken silently.
void BindByName(Component& component, GameObject& scope) {
  std::vector<std::string> problems;
  FieldSetter setter(component.Type().name, problems);
  for (const Field& f : component.Type().Fields())
    setter.ByName(f, reinterpret_cast<char*>(&component) + f.offset, scope);
}

// Tells whether a field that needs objects has got none. In a list of references the first entry
// speaks for the rest, because a list with a fixed count has entries even when nothing was found.
// Fields of other kinds never count as missing.
bool IsMissing(const Component& component, const Field& field) {
  const void* at = reinterpret_cast<const char*>(&component) + field.offset;
  const FieldType& type = *field.type;
  if (type.point) return !type.is_set(at);
  if (type.kind != FieldKind::List || !(type.element->point || type.element->record)) return false;
  const std::size_t size = type.size(at);
  if (size == 0) return true;
  return type.element->point && !type.element->is_set(type.at(const_cast<void*>(at), 0));
}

}  // namespace engine
