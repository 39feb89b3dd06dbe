#pragma once
#include "engine/looks/MeshRenderer.h"

// A mesh that follows bones and can blend shapes in, by 0 to 100.
class SkinnedRenderer : public MeshRenderer {
 public:
  int ShapeCount() const { return Mesh() ? static_cast<int>(Mesh()->shapes.size()) : 0; }
  float Shape(int index) const { return index >= 0 && index < std::ssize(*weights) ? (*weights)[index] : 0; }
  void SetShape(int index, float weight);

  Box LocalBounds() const override;  // of a figure, while there is no mesh

 private:
  Setting<std::vector<float>> weights{this, "weights"};
};
