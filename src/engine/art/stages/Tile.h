#pragma once
#include "engine/art/stages/StagePlan.h"

class Mesh;

namespace art {
class MeshBuilder;

// A square of a stage. Each is a mesh of its own, so that only what is seen or walked on is ever built.
class Tile {
 public:
  static std::vector<Tile> Of(const std::shared_ptr<const StagePlan>& plan);  // but those of the open sea

  std::shared_ptr<Mesh> Surface() const;    // the land with what lies on it
  std::shared_ptr<Mesh> Scattered() const;  // what is scattered over it
  std::shared_ptr<Mesh> Ground() const;     // for rays

 private:
  Tile(std::shared_ptr<const StagePlan> plan, int column, int row);

  bool Owns(Vec2 place) const;
  Box Bounds(float margin) const;
  void AddLand(MeshBuilder& builder) const;
  void AddPaving(MeshBuilder& builder, const StagePlan::Paving& paving, float lift) const;
  void AddPath(MeshBuilder& builder, const StagePlan::Path& path, float lift) const;
  void AddPatch(MeshBuilder& builder, const std::array<Vec2, 4>& corners, float lift, const Color& color) const;

  std::shared_ptr<const StagePlan> plan;
  int left, near, right, far;  // corners of the land's grid
  Plot plot;
};
}
