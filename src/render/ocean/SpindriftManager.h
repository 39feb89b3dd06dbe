#pragma once
#include <list>

#include "engine/looks/MeshRenderer.h"

// A mark of foam. Its ship lets it grow and fade; the manager draws it, and hands it out again.
struct SpindriftVertex {
  int VertexIndex = -1;  // of its quad
  Vec3 position{}, scale = Vec3::one;
  Quat rotation{};
  Color color = Color::clear;

  bool HasFaded() const { return color.a < 0.05f; }
};

// Draws all foam of a scene as one mesh. Its node is neither turned nor scaled.
class SpindriftManager : public Component {
 public:
  using Mark = std::shared_ptr<SpindriftVertex>;
  static constexpr int MostMarks = 80;

  static SpindriftManager* Instance() { return instance; }
  Mark GetSpindriftVertex();  // the oldest one, where all are in use

  Setting<std::shared_ptr<Mesh>> spindriftMesh{this, "spindriftMesh"};
  Setting<int> maxVertexCount{this, "maxVertexCount"};  // scenes write these two, to no effect
  Setting<float> meshScale{this, "meshScale"};

  void OnStart() override;
  void OnFrame() override;

 private:
  std::shared_ptr<Mesh> BuildMesh() const;
  void Shape(const SpindriftVertex& mark);

  static inline Handle<SpindriftManager> instance;
  std::vector<Vec3> vertices;
  std::vector<Color> colors;
  std::list<Mark> activeList, cacheList;
};
