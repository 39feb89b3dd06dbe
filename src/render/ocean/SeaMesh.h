#pragma once
#include "engine/looks/MeshRenderer.h"

// The water of the mysterious sea: one great hexagon, unless the scene names a mesh.
class SeaMesh : public Component {
 public:
  Setting<std::shared_ptr<Mesh>> seaMesh{this, "seaMesh"};
  Setting<float> sideLenght{this, "sideLenght", 1000.f};
  Setting<int> divideTimes{this, "divideTimes"};  // scenes write it, but it is always divided three times

  void OnEnable() override;
  void OnStart() override;
};
