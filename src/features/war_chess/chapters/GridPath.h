#pragma once
#include "features/war_chess/chapters/WCMapPanelGrid.h"

// One piece of a walk over the chapter map.
struct PathCurve {
  std::vector<Vec3> curve;  // from the lower chapter to the higher one
  int moveToChapterId = 0;
};

// The chapters of the map in the order of the way. Nobody walks beyond the one where the player stands.
class GridPath {
 public:
  struct Way {
    std::vector<PathCurve> paths;
    bool forward = false;
  };

  GridPath() = default;
  explicit GridPath(std::vector<Handle<WCMapPanelGrid>> grids) : _grids(std::move(grids)) {}
  Way GetPath(int curChapterId, int tarChapterId) const;

 private:
  int PlaceOf(int chapterId) const;
  std::vector<Handle<WCMapPanelGrid>> _grids;
};
