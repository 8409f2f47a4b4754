#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Value.h"
#include "engine/scene/GameObject.h"

namespace engine {

// Layouts: object trees as JSON. A node's own members are in lower case, its components in upper
// case:
//
//   { "name": "Panel", "rect": {"anchors": [0,0,1,1], "size": [-40,-40]},
//     "Image": {"color": "#203040"},
//     "VHUIMailDlg": {"_Rows": "List/*"},
//     "children": [ {"name": "_CloseBtn", "VHUIButton": {}}, {"name": "List", "children": […]} ] }
//
//   name, tag, active, layer  as on the object
//   at, turn, scale       placement in the world: position, degrees, factor
//   rect                  anchors [x0,y0,x1,y1], pivot, position, size of a user-interface object
//   fill                  over the whole parent but for a margin: 0, [across, up] or
//                         [left, top, right, bottom]
//   place                 at an edge or corner, or along one: "top left", "right", "bottom wide",
//                         "left high", "middle"
//   position, size, grow  of the rect, without writing "rect"
//   children              in drawing order
//   use                   another layout's name: its content comes first, this node changes it.
//                         Children of the same name are changed, others are added. A name without
//                         a '/' is a style.
//   "Label/Text"          a member of the object "Label" somewhere below
//
// A component given a plain value puts it in its first field: "Text": "Hello", "Image": "panel".
//
// A reference is the path of an object below the one that carries the component, where each name
// may stand at any depth below the one before; "path/*" or a list
// of paths fills a list. A reference that isn't mentioned goes to the object below that has the
// field's name, and a list to the children of that object. So most layouts need to mention none.
// What stands inside another component with such a field is that one's, if there is any other.

// Builds a tree in the scene that is being built (Engine::BuildInto). Unknown classes and fields,
// and references that lead nowhere, are passed over and described in `problems`.
GameObject& BuildLayout(const Value& layout, std::vector<std::string>& problems);

// Where "use" finds other layouts; null values mean there is none.
using LayoutFinder = const Value& (*)(std::string_view name);
void SetLayoutFinder(LayoutFinder finder);

// Points the references of a component that are still empty to objects below `scope`, by their
// names.
void BindByName(Component& component, GameObject& scope);

// Tells whether a field that must be set is empty; a default layout fills those.
bool IsMissing(const Component& component, const Field& field);

}  // namespace engine
