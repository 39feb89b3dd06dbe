#include "scene/auto_path/AutoPathData.h"

#include "queries/TableSceneBlo.h"
#include "queries/TableSceneTransformTableBlo.h"

void AutoPathData::RebuildCache() {
  graph.Reset();
  for (const auto* point : TableSceneTransformTableBlo::GetTotalTableSceneTransformPoint()) {
    const auto* from = TableSceneBlo::GetTableSceneArea(point->sceneId, point->positionId);
    const auto* to = TableSceneBlo::GetTableSceneArea(point->targetSceneId, point->targetPositionId);
    if (!from || !to || from == to) continue;
    SceneRegionConnection& connection = graph.GetOrAddConnection(from->navGroupId, to->navGroupId);
    connection.GetOrAddData(*point);
    for (const auto* area : {from, to}) {
      SceneRegionNode& node = graph.GetOrAddNode(area->navGroupId);
      node.GetOrAddData(*area);
      node.GetOrAddData(*point);
    }
  }
}

FindPathResult AutoPathData::FindPathForSceneArea(int srcSceneAreaId, int dstSceneAreaId) const {
  const auto* from = TableSceneBlo::GetTableSceneAreaById(srcSceneAreaId);
  const auto* to = TableSceneBlo::GetTableSceneAreaById(dstSceneAreaId);
  if (!from || !to) return {};
  FindPathResult route{true, {AutoPathTargets::FromSceneArea(srcSceneAreaId)}};
  if (from->navGroupId != to->navGroupId) {
    const std::vector<int> groups = FindNavGroupPath(from->navGroupId, to->navGroupId);
    if (groups.empty()) return {};
    for (size_t i = 1; i < groups.size(); ++i) {
      const auto& points = graph.FindConnection(groups[i - 1], groups[i])->AllTransformPoints;
      route.Path.push_back(AutoPathTargets::FromTransferPoint(points.At(0).first));
    }
  }
  route.Path.push_back(AutoPathTargets::FromSceneArea(dstSceneAreaId));
  return route;
}

// Goes outwards a transfer at a time. Of the groups that are equally far, the graph's earlier ones come first.
std::vector<int> AutoPathData::FindNavGroupPath(int srcNavGroupId, int dstNavGroupId) const {
  const auto isKnown = [this](int group) { return group > 0 && graph.FindNode(group); };
  if (!isKnown(srcNavGroupId) || !isKnown(dstNavGroupId)) return {};
  if (srcNavGroupId == dstNavGroupId) return {srcNavGroupId, dstNavGroupId};

  struct Reached {
    int transfers, previous;
  };
  std::unordered_map<int, Reached> reached{{srcNavGroupId, {0, srcNavGroupId}}};
  for (int transfers = 0; !reached.contains(dstNavGroupId); ++transfers) {
    const size_t before = reached.size();
    for (const auto& [group, node] : graph.AllNodes()) {
      const auto found = reached.find(group);
      if (found == reached.end() || found->second.transfers != transfers) continue;
      for (const auto* connection : graph.FindConnectionsBySrcNodeId(group)) {
        // Groups below zero share one connection, which would lead out of them to anywhere.
        if (connection->ConnectionId >= 0) reached.insert({connection->DstNode->NodeId, {transfers + 1, group}});
      }
    }
    if (reached.size() == before) return {};
  }

  std::vector<int> groups{dstNavGroupId};
  while (groups.back() != srcNavGroupId) groups.push_back(reached.at(groups.back()).previous);
  std::ranges::reverse(groups);
  return groups;
}
