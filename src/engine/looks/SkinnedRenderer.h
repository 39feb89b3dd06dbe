#pragma once
#include "engine/looks/MeshRenderer.h"

// A mesh that follows bones and can blend shapes in, by 0 to 100.
class SkinnedRenderer : public MeshRenderer {
 public:
  int ShapeCount() const { return Mesh() ? static_cast<int>(Mesh()->shapes.size()) : 0; }
  float Shape(int index) const { return index >= 0 && index < std::ssize(*weights) ? (*weights)[index] : 0; }
  void SetShape(int index, float weight);

  Box LocalBounds() const override;  // of a figure, while there is no mesh
  Box Reach() const override;
  std::string_view PlainShader() const override { return "halvoran/ToonMaskOutlineLow"; }

  // For each of the mesh's bones the nearest node of that name: below this one, else below its parent, and so on.
  const std::vector<Handle<Node>>& Bones() const;
  void Pose(std::vector<Mat4>& bones) const;  // what takes the corners of each bone into the world

 private:
  Setting<std::vector<float>> weights{this, "weights"};
  mutable std::vector<Handle<Node>> bones;
  mutable std::weak_ptr<::Mesh> bonesOf;
};
