#pragma once
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/auto_path/SceneRegionGraph.h"

struct FindPathResult {
  bool success = false;
  std::vector<std::shared_ptr<AutoPathTarget>> Path{};  // the first area, the transfer points, the last area
};

// Finds routes through the world's transfer points, as the tables have them.
class AutoPathData {
 public:
  void RebuildCache();
  void Reset() { graph.Reset(); }
  const SceneRegionGraph& Graph() const { return graph; }

  FindPathResult FindPathForSceneArea(int srcSceneAreaId, int dstSceneAreaId) const;
  // The groups along the way with the fewest transfers, both ends included; empty where there is none.
  std::vector<int> FindNavGroupPath(int srcNavGroupId, int dstNavGroupId) const;

 private:
  SceneRegionGraph graph;
};
