#pragma once
#include "engine/art/models/Solid.h"

namespace art {
class Library;

// Which of a model's variants is meant.
struct Look {
  uint32_t seed = 0;                // picks each paint, and one of each group of pieces
  std::vector<std::string> traits;  // admit the pieces that are `only` for them
};

// A line of a model, with its solids and the lines below it; a model is its topmost piece. See docs/art.md.
struct Piece {
  Vec3 pos, euler, scale = Vec3::one;
  bool mirror = false;   // once more on the other side of x = 0
  Vec4 row{1, 0, 0, 0};  // how many, and the step from one to the next
  int ring = 1;          // how many around the y axis
  Name one;              // of the siblings with this word, one is shown
  Name only;             // a trait
  Name use;              // another model, which stands here too
  bool bone = false;     // becomes a node, which clips move

  // Of a whole model.
  Vec2 blocks;          // width and depth of the ground that nobody walks on
  float height = 0;     // as it is written, if it may be scaled to another
  bool smooth = false;  // a figure, shaded round and outlined; else faceted
  Name motions;         // the file of its clips

  using Fields = FieldList<&Piece::pos, &Piece::euler, &Piece::scale, &Piece::mirror, &Piece::row, &Piece::ring,
                           &Piece::one, &Piece::only, &Piece::use, &Piece::bone, &Piece::blocks, &Piece::height,
                           &Piece::smooth, &Piece::motions>;

  std::string name;
  std::vector<Solid> solids;
  std::vector<Piece> below;
  std::shared_ptr<const Piece> used;
  bool hasBones = false;  // here or below

  std::vector<Mat4> Poses() const;                                          // of all its copies
  std::vector<const Piece*> Chosen(const Look& look, uint32_t salt) const;  // of those below
  const Box& Bounds() const;                                                // around every variant, before its own pose

 private:
  mutable std::optional<Box> bounds;
};

Box Moved(const Box& box, const Mat4& pose);

// By their names. A model uses those above it in its file, and those of other files. Throws a Mistake.
std::map<std::string, std::shared_ptr<const Piece>, std::less<>> ReadModels(const std::vector<form::Node>& lines,
                                                                            Library& library);
}
