/*
 * Finds the cells that can be reached from the start of a walk, and merges them into rectangles.
 * Cells under props are closed first, because the flood enters only cells that are still unknown.
 * `Patches` then takes the open cells and marks them merged, so a second call finds none. Heights
 * belong to the corners of cells and are worked out when first asked for; infinity means not yet.
 */
#include "engine/art/stages/WalkGrid.h"

namespace art {
namespace {
// The steepness and the elbow room are shares of a cell, the others are heights.
constexpr float steepestWalk = .6f, shallowestKeel = -2, wettestStep = .35f, elbowRoom = .35f, mostUneven = .14f;
// The search goes from middle to middle of triangles, and takes strange ways through large ones.
constexpr int widestPatch = 14;
}

// Keeps references to the plan and its walk, so the plan must outlive the grid. A rest of the area
// that is smaller than a cell is dropped, but there is at least one cell each way. Corners are one
// more than cells in both directions.
WalkGrid::WalkGrid(const StagePlan& plan)
    : plan(plan),
      walk(*plan.walk),
      columns(std::max(1, int(walk.area.Size().x / walk.cell))),
      rows(std::max(1, int(walk.area.Size().y / walk.cell))),
      cells(size_t(columns) * rows),
      heights(size_t(columns + 1) * (rows + 1), std::numeric_limits<float>::infinity()) {
  for (const auto& prop : plan.props) Block(prop);
  // Scattered props do not hinder a ship, so they are not even worked out for it.
  if (!walk.sails) {
    for (const auto& prop : plan.Scattered()) Block(prop);
  }
  Flood();
}

// Undoes `CornerIndex`: with 10 columns, index 25 is column 3 of row 2. It reads the stored height
// as it is, which is known for the corners of every patch because the flood has asked for them.
Vec3 WalkGrid::Corner(int index) const {
  return {walk.area.left + float(index % (columns + 1)) * walk.cell, walk.sails ? 0 : heights[index],
          walk.area.near + float(index / (columns + 1)) * walk.cell};
}

float WalkGrid::Height(int column, int row) {
  float& height = heights[CornerIndex(column, row)];
  if (std::isinf(height)) {
    height = plan.Ground({walk.area.left + float(column) * walk.cell, walk.area.near + float(row) * walk.cell});
  }
  return height;
}

void WalkGrid::Block(const StagePlan::Prop& prop) {
  if (prop.model->blocks == Vec2::zero) return;
  const float margin = elbowRoom * walk.cell;
  // Only a rough square to limit the cells that are tried; `Blocks` decides below.
  const Plot reach = prop.Reach(margin * 2);
  const auto column = [&](float x) {
    // Clamped before the conversion, so a prop beyond the grid ends up at its edge cells, where
    // the exact test turns it away.
    return int(std::clamp((x - walk.area.left) / walk.cell, 0.f, float(columns - 1)));
  };
  const auto row = [&](float z) { return int(std::clamp((z - walk.area.near) / walk.cell, 0.f, float(rows - 1))); };
  for (int z = row(reach.near); z <= row(reach.far); ++z) {
    for (int x = column(reach.left); x <= column(reach.right); ++x) {
      const Vec2 middle{walk.area.left + (float(x) + .5f) * walk.cell, walk.area.near + (float(z) + .5f) * walk.cell};
      if (prop.Blocks(middle, margin)) At(x, z) = Cell::Closed;
    }
  }
}

// Asks for all four heights even when the answer is no, and so leaves them filled for `IsPlane`
// and `Corner`.
bool WalkGrid::IsPassable(int column, int row) {
  const float a = Height(column, row), b = Height(column + 1, row);
  const float c = Height(column, row + 1), d = Height(column + 1, row + 1);
  const float low = std::fmin(std::fmin(a, b), std::fmin(c, d)), high = std::fmax(std::fmax(a, b), std::fmax(c, d));
  if (walk.sails) return high < shallowestKeel;
  // With cells of 1, the corners may differ by .6 at most. Next to a sea even the lowest corner
  // has to be more than .35 above its level.
  return high - low <= steepestWalk * walk.cell && (!plan.sea || low > plan.sea->level + wettestStep);
}

void WalkGrid::Flood() {
  std::vector<std::pair<int, int>> reached;
  const auto enter = [&](int column, int row) {
    if (column < 0 || row < 0 || column >= columns || row >= rows || At(column, row) != Cell::Unknown) return;
    const bool isOpen = IsPassable(column, row);
    // Marked at once, so no cell is tested or queued twice.
    At(column, row) = isOpen ? Cell::Open : Cell::Closed;
    if (isOpen) reached.push_back({column, row});
  };
  enter(int((walk.from.x - walk.area.left) / walk.cell), int((walk.from.y - walk.area.near) / walk.cell));
  // The list is a queue that grows while it is read, hence the index and the copy: an added cell
  // can move the whole list in memory. Cells connect by their sides, not by their corners.
  for (size_t next = 0; next < reached.size(); ++next) {
    const auto [column, row] = reached[next];
    enter(column - 1, row), enter(column + 1, row), enter(column, row - 1), enter(column, row + 1);
  }
}

// The right and far ends are corners, so the last cell is one before them. Merged cells do not
// count as open, which keeps patches from overlapping.
bool WalkGrid::AreOpen(const Patch& patch) {
  if (patch.right > columns || patch.far > rows) return false;
  for (int row = patch.near; row < patch.far; ++row) {
    for (int column = patch.left; column < patch.right; ++column) {
      if (At(column, row) != Cell::Open) return false;
    }
  }
  return true;
}

// Lays a plane through three corners of the patch and measures how far each other corner is off
// it. If the land rises by .5 over 5 cells, the corner after 2 of them should be .2 up, give or
// take .14.
bool WalkGrid::IsPlane(const Patch& patch) {
  if (walk.sails) return true;
  const float first = Height(patch.left, patch.near);
  const float alongX = (Height(patch.right, patch.near) - first) / float(patch.right - patch.left);
  const float alongZ = (Height(patch.left, patch.far) - first) / float(patch.far - patch.near);
  for (int row = patch.near; row <= patch.far; ++row) {
    // Read without `Height`, so the cells must be open already; `GrowFrom` tests that first.
    const float* height = &heights[CornerIndex(patch.left, row)];
    for (int i = 0; i <= patch.right - patch.left; ++i) {
      const float off = height[i] - first - alongX * float(i) - alongZ * float(row - patch.near);
      if (off > mostUneven || off < -mostUneven) return false;
    }
  }
  return true;
}

WalkGrid::Patch WalkGrid::GrowFrom(int column, int row) {
  Patch patch{column, row, column + 1, row + 1};
  bool widens = true, deepens = true;
  // Adds a column and a row in turn, which keeps patches near to square, up to 14 cells each way.
  // A side that fails once is not tried again.
  for (int size = 1; size < widestPatch; ++size) {
    auto& [left, near, right, far] = patch;
    widens = widens && AreOpen({right, near, right + 1, far}) && IsPlane({left, near, right + 1, far});
    right += widens;
    deepens = deepens && AreOpen({left, far, right, far + 1}) && IsPlane({left, near, right, far + 1});
    far += deepens;
  }
  return patch;
}

std::vector<WalkGrid::Patch> WalkGrid::Patches() {
  std::vector<Patch> patches;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      if (At(column, row) != Cell::Open) continue;
      const Patch patch = patches.emplace_back(GrowFrom(column, row));
      // The scan meets the nearest and leftmost open cell first, so growing right and far is
      // enough to cover all of them.
      for (int z = patch.near; z < patch.far; ++z) std::fill_n(&At(column, z), patch.right - column, Cell::Merged);
    }
  }
  return patches;
}
}
