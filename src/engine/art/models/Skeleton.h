#pragma once
#include "engine/art/models/Piece.h"

namespace art {
// The bones of a model, the same for all its variants, parents first. At rest none is turned or scaled.
class Skeleton {
 public:
  struct Bone {
    std::string name, path;
    int parent = -1;
    Vec3 place, inModel;  // from its parent, and from the model's origin
  };

  explicit Skeleton(const Piece& model) { Collect(model, {}, -1); }

  const std::vector<Bone>& Bones() const { return bones; }
  const Bone* Find(std::string_view name) const;  // "Spine" finds "Bip001 Spine" too
  int IndexOf(std::string_view name) const;

 private:
  void Collect(const Piece& piece, const Mat4& pose, int parent);

  std::vector<Bone> bones;
};
}
