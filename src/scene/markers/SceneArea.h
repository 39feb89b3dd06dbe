#pragma once
#include "engine/looks/Material.h"
#include "engine/looks/Mesh.h"
#include "engine/templates/Ui.h"

// What a marker of a `SceneArea` stands for.
class AreaPosition : public Component {
 public:
  enum Type { Point, Circle, Quad };

  Setting<int> position{this, "position"};  // its number in the scene
  Setting<int> type{this, "type"};
  Setting<float> radius{this, "radius"};
  Setting<Vec2> wl{this, "wl"};  // width and length
};

// For designers: shows the numbered areas of a scene as markers below its node.
class SceneArea : public Component {
 public:
  Setting<std::string> sceneName{this, "sceneName"};

  Node& CreateCircle(int position, float radius);
  Node& CreateQuad(int position, Vec2 wl);
  Node& CreatePoint(int position);
  int GetCount() const { return 1 + static_cast<int>(node.Children().size()); }  // the number of the next one

 private:
  Node& CreateMarker(AreaPosition::Type type, int position, Vec2 scale);

  std::shared_ptr<Mesh> circleMesh, quadMesh;
  std::shared_ptr<Material> shareMaterial;
};
