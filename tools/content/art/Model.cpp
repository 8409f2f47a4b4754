/*
 * Turns plain descriptions into the nested values that a scene or template is made of:
 * ModelTemplate makes one node with a PieceNode for each piece, and AddRules attaches a component
 * by name.
 */
#include "tools/content/art/Model.h"

#include "engine/scene/ComponentType.h"

using engine::Value;

void AddRules(Value::Members& node, const std::string& component, Value::Members fields) {
  // For an unknown name the node stays as it was and the fields are dropped without an error, so
  // callers can't tell from here whether it was added.
  if (engine::FindComponentType(component)) node.emplace_back(component, std::move(fields));
}

Value PieceNode(const Piece& piece) {
  engine::Vec3 size = piece.size;
  // A piece gives its full height, so one 2 high needs a scale of 1. `size` is a copy, and the
  // piece keeps its own.
  if (piece.shape == engine::Shape::Capsule) size.y /= 2;  // it is two units high
  return Value::Members{{"name", "Piece"},
                        {"at", piece.at},
                        {"turn", piece.turn},
                        {"scale", size},
                        {"Renderer", Value::Members{{"shape", static_cast<int>(piece.shape)},
                                                    {"color", piece.color}}}};
}

Value ModelTemplate(const std::string& name, const std::vector<Piece>& pieces) {
  Value::List children;
  for (const Piece& piece : pieces) children.push_back(PieceNode(piece));
  return Value::Members{{"name", name}, {"children", children}};
}
