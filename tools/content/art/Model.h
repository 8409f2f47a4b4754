#pragma once

#include <string>

#include "engine/world/Draw.h"
#include "tools/content/World.h"

// A part of something that doesn't move.
struct Piece {
  engine::Shape shape;
  engine::Color color;
  engine::Vec3 at, size;
  engine::Vec3 turn = {};  // degrees
};

// Adds a component of the client's. Left out while the client doesn't know the class.
void AddRules(engine::Value::Members& node, const std::string& component,
              engine::Value::Members fields);

engine::Value PieceNode(const Piece& piece);
engine::Value ModelTemplate(const std::string& name, const std::vector<Piece>& pieces);
