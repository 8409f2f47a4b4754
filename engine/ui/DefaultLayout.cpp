/*
 * Builds plain widgets for a component out of the fields that its type declares. BindByName runs
 * before a Maker does, so that only fields which are still missing get something made. A Maker
 * hands each new widget to another Maker one level deeper, so a whole subtree is finished before
 * the field that asked for it is set. MakeDefaultLayout starts this on a fresh panel,
 * CompleteLayout on the components that a tree already has.
 */
#include "engine/ui/DefaultLayout.h"

#include <cctype>

#include "engine/scene/Layout.h"
#include "engine/ui/Flow.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Theme.h"
#include "engine/ui/Widgets.h"

namespace engine {
namespace {

// Ends the recursion of types whose fields ask for ever more components: at this depth such a
// field stays unset.
constexpr int kMostDepth = 8;

template <typename T>
bool Is(const Component& c) {
  return dynamic_cast<const T*>(&c) != nullptr;
}

// Simple widgets have one size; what holds other widgets grows with them.
Vec2 SizeFor(const Component& c) {
  // Text derives from Graphic, so it must be tested first, or texts would get 64 by 64.
  if (Is<Text>(c)) return {280, 40};
  if (Is<Graphic>(c)) return {64, 64};
  if (Is<InputField>(c)) return {360, 60};
  if (Is<ScrollView>(c)) return {620, 360};
  if (Is<Toggle>(c) || Is<Slider>(c)) return {280, 52};
  return {240, theme::kRowHeight};
}

// Meant for one component and then dropped: made_in_owner_ is never set back, so a second Complete
// would also lay out an owner that got nothing new.
class Maker {
 public:
  explicit Maker(int depth) : depth_(depth) {}

  Component* Make(const ComponentType& type, std::string name, GameObject* parent) {
    GameObject& object = GameObject::Create(std::move(name), parent);
    Component* component = object.AddComponent(type);
    if (!component) return nullptr;
    const std::string caption = CaptionOf(object.Name());
    object.Rect().size = SizeFor(*component);
    if (type.default_look) {
      type.default_look(object, caption);
    } else if (auto* text = dynamic_cast<Text*>(component)) {
      text->Set(caption);
    } else if (auto* graphic = dynamic_cast<Graphic*>(component)) {
      graphic->color = theme::kLine;
    }
    // Comes after the look, whose children may carry the names of fields: InputField's look makes
    // "label" and "hint". Complete then fills only what is left.
    BindByName(*component, object);
    Complete(*component);
    return component;
  }

  // Makes what the component's fields lack, inside its own object.
  void Complete(Component& component) {
    GameObject& owner = component.Owner();
    for (const Field& f : component.Type().Fields()) {
      if (f.optional || !IsMissing(component, f)) continue;
      char* at = reinterpret_cast<char*>(&component) + f.offset;
      if (f.type->kind == FieldKind::List)
        MakeList(owner, f, at);
      else
        MakeOne(*f.type, at, f.name, &owner);
    }
    Enclose(owner);
  }

 private:
  // Widgets that were made lie in a flow; those that a look or a layout placed stay where they are.
  void Enclose(GameObject& owner) {
    if (!made_in_owner_ || owner.GetComponent<Flow>()) return;
    Flow& flow = owner.AddComponent<Flow>();
    flow.way = Flow::Way::Wrap;
    flow.padding = {theme::kGap, theme::kGap};
    // The outermost panel keeps its size. Nested ones grow in height only, since a wrapping flow
    // breaks its lines at the width; that is why the width is set here.
    flow.fit = depth_ > 0;
    if (depth_ > 0) owner.Rect().size.x = 620;
  }

  void MakeOne(const FieldType& type, void* at, const std::string& name, GameObject* parent) {
    made_in_owner_ = true;
    if (type.kind == FieldKind::Object) {
      GameObject& object = GameObject::Create(name, parent);
      object.Rect().size = {240, 44};
      Text& text = object.AddComponent<Text>();
      text.Set(CaptionOf(name));
      text.color = theme::kDim;
      type.point(at, &object);
      return;
    }
    const ComponentType& wanted = type.component();
    // The search starts at the parent itself. Without it, a widget that refers to its screen would
    // get a second screen made inside it.
    for (GameObject* o = parent; o; o = o->Parent())
      if (detail::FindComponent(o, wanted)) {  // a way back to the owner
        type.point(at, o);
        return;
      }
    if (depth_ >= kMostDepth || !wanted.create) return;
    // The field gets the object, not the component. If nothing was made it stays unset.
    if (const Component* made = Maker(depth_ + 1).Make(wanted, name, parent))
      type.point(at, &made->Owner());
  }

  void MakeList(GameObject& owner, const Field& field, void* at) {
    const FieldType& list = *field.type;
    const std::size_t count =
        list.fixed_count ? list.fixed_count : static_cast<std::size_t>(field.count);
    made_in_owner_ = true;
    GameObject& holder = GameObject::Create(field.name, &owner);
    holder.Rect().size = {620, theme::kRowHeight};
    Flow& flow = holder.AddComponent<Flow>();
    flow.way = Flow::Way::Wrap;
    flow.fit = true;
    // Sized before the first entry is taken, so that the addresses passed to MakeOne hold while
    // the list is filled.
    list.resize(at, count);
    for (std::size_t i = 0; i < count; ++i) {
      const std::string name = field.name + " " + std::to_string(i + 1);
      void* entry = list.at(at, i);
      if (list.element->point) {
        MakeOne(*list.element, entry, name, &holder);
        continue;
      }
      // An entry that is no reference itself is a record: it gets a row of its own, with a widget
      // for each required reference in it.
      GameObject& record = GameObject::Create(name, &holder);
      record.Rect().size = {600, theme::kRowHeight};
      record.AddComponent<Flow>().way = Flow::Way::Right;
      for (const Field& f : list.element->record())
        if (f.type->point && !f.optional)
          MakeOne(*f.type, static_cast<char*>(entry) + f.offset, f.name, &record);
    }
  }

  int depth_;
  bool made_in_owner_ = false;
};

}  // namespace

GameObject& MakeDefaultLayout(const ComponentType& type) {
  GameObject& screen = GameObject::Create(type.name);
  Fill(screen, {60, 30});
  Image& panel = screen.AddComponent<Image>();
  panel.color = theme::kPanel;
  panel.radius = 2 * theme::kRadius;
  // Without a component the bare panel is returned.
  if (Component* component = screen.AddComponent(type)) {
    BindByName(*component, screen);
    Maker(0).Complete(*component);
  }
  return screen;
}

void CompleteLayout(GameObject& root) {
  std::vector<Component*> components;
  // Collected before anything is made, because Complete adds to the tree. What it adds has been
  // completed by its own Maker and needs no second turn.
  root.CollectComponents(components);
  for (Component* c : components) Maker(1).Complete(*c);
}

// "_BuyCountBtn" loses its leading underscore, becomes "Buy count btn" at the capitals that follow
// small letters, and then loses " btn". Capitals in a row stay together: "HPBar" remains as it is.
std::string CaptionOf(std::string_view field) {
  std::string caption;
  for (const char c : field) {
    const bool upper = std::isupper(static_cast<unsigned char>(c));
    const bool after_lower =
        !caption.empty() && std::islower(static_cast<unsigned char>(caption.back()));
    if (c == '_') {
      if (!caption.empty()) caption += ' ';
    } else if (upper && after_lower) {
      caption += ' ';
      caption += static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    } else {
      caption +=
          caption.empty() ? static_cast<char>(std::toupper(static_cast<unsigned char>(c))) : c;
    }
  }
  // Each ending is tried once, in this order: "Play text btn" shrinks to "Play", but "Play btn
  // text" only to "Play btn". The leading space keeps a caption that is nothing but "Button".
  for (const std::string_view kind : {" btn", " button", " obj", " txt", " text", " img", " image"})
    if (caption.ends_with(kind)) caption.resize(caption.size() - kind.size());
  return caption;
}

}  // namespace engine
