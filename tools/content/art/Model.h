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

engine::Value PieceNode(const Piece& piece);
engine::Value ModelTemplate(const std::string& name, const std::vector<Piece>& pieces);
