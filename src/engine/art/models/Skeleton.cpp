/*
 * Lists the bones of a model by walking its pieces from the top down, so that each path and place
 * can build on the parent already listed. The lookups then search that list by name.
 */
#include "engine/art/models/Skeleton.h"

namespace art {
void Skeleton::Collect(const Piece& piece, const Mat4& pose, int parent) {
  if (piece.bone) {
    Bone bone{piece.name, piece.name, parent, pose.Point({}), pose.Point({})};
    if (parent >= 0) {
      bone.path = bones[parent].path + "/" + piece.name;
      bone.place -= bones[parent].inModel;
    }
    parent = static_cast<int>(bones.size());
    bones.push_back(std::move(bone));
  }
  if (piece.used && piece.used->hasBones) Collect(*piece.used, pose, parent);
  for (const Piece& below : piece.below) {
    // Only the first copy's pose counts, so a bone in a row stands once.
    if (below.hasBones) Collect(below, pose * below.Poses()[0], parent);
  }
}

const Skeleton::Bone* Skeleton::Find(std::string_view name) const {
  const std::string full = fmt::format("Bip001 {}", name);
  const auto found =
      std::ranges::find_if(bones, [&](const Bone& bone) { return bone.name == name || bone.name == full; });
  return found == bones.end() ? nullptr : &*found;
}

// A name that no bone has gives the number of bones, which is not a valid index.
int Skeleton::IndexOf(std::string_view name) const {
  return static_cast<int>(std::ranges::find(bones, name, &Bone::name) - bones.begin());
}
}
