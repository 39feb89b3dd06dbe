#pragma once
#include "engine/art/stages/StagePlan.h"

namespace art {
// The cells of a stage that can be reached from where its walk begins, merged into rectangles that are nearly plane.
class WalkGrid {
 public:
  struct Patch {
    int left, near, right, far;  // corners of the grid
  };

  explicit WalkGrid(const StagePlan& plan);  // which has a walk

  std::vector<Patch> Patches();
  int CornerIndex(int column, int row) const { return row * (columns + 1) + column; }
  Vec3 Corner(int index) const;

 private:
  enum class Cell : uint8_t { Unknown, Closed, Open, Merged };

  Cell& At(int column, int row) { return cells[size_t(row) * columns + column]; }
  float Height(int column, int row);
  void Block(const StagePlan::Prop& prop);
  bool IsPassable(int column, int row);
  void Flood();
  bool AreOpen(const Patch& patch);
  bool IsPlane(const Patch& patch);
  Patch GrowFrom(int column, int row);

  const StagePlan& plan;
  const StagePlan::Walk& walk;
  int columns, rows;
  std::vector<Cell> cells;
  std::vector<float> heights;
};
}
