/*
 * Keeps a directed graph of scene regions, in which connections are listed by source and by
 * destination. Connections hold pointers to their nodes and the lists hold pointers to
 * connections, so stored elements must stay where they are.
 */
#include "scene/auto_path/SceneRegionGraph.h"

#include "tables/TableSceneArea.h"
#include "tables/TableSceneTransformPoint.h"

void SceneRegionNode::GetOrAddData(const TableSceneArea& area) { AllSceneAreas.Set(area.id, &area); }
void SceneRegionNode::GetOrAddData(const TableSceneTransformPoint& point) { AllTransformPoints.Set(point.id, &point); }

void SceneRegionConnection::GetOrAddData(const TableSceneTransformPoint& point) {
  AllTransformPoints.Set(point.id, &point);
}

void SceneRegionGraph::Reset() {
  // What points goes before what is pointed to: lists, connections, then nodes.
  bySrcNodeId.clear();
  byDstNodeId.clear();
  connections.Clear();
  nodes.Clear();
}

SceneRegionNode& SceneRegionGraph::AddNode(int nodeId) {
  nodes.Add(nodeId, {nodeId});
  return nodes.Get(nodeId);
}

SceneRegionNode& SceneRegionGraph::GetOrAddNode(int nodeId) {
  SceneRegionNode* node = nodes.Find(nodeId);
  return node ? *node : AddNode(nodeId);
}

int64_t SceneRegionGraph::GetConnectionId(int srcNodeId, int dstNodeId) {
  // The source fills the upper 32 bits, so direction counts: 2 to 3 gives 8589934595, 3 to 2 gives
  // 12884901890. A negative id would spill its sign bits over the other half.
  return srcNodeId < 0 || dstNodeId < 0 ? -1 : int64_t{srcNodeId} << 32 | dstNodeId;
}

const SceneRegionConnection* SceneRegionGraph::FindConnection(int srcNodeId, int dstNodeId) const {
  return connections.Find(GetConnectionId(srcNodeId, dstNodeId));
}

SceneRegionConnection* SceneRegionGraph::AddConnection(int srcNodeId, int dstNodeId) {
  SceneRegionNode *src = nodes.Find(srcNodeId), *dst = nodes.Find(dstNodeId);
  // Both nodes must exist already.
  if (!src || !dst) return nullptr;
  const int64_t id = GetConnectionId(srcNodeId, dstNodeId);
  connections.Add(id, {id, src, dst});
  SceneRegionConnection* connection = connections.Find(id);
  // Not checked for repeats: adding a pair twice would list it twice, so `GetOrAddConnection`
  // looks first.
  bySrcNodeId[srcNodeId].push_back(connection);
  byDstNodeId[dstNodeId].push_back(connection);
  return connection;
}

SceneRegionConnection& SceneRegionGraph::GetOrAddConnection(int srcNodeId, int dstNodeId) {
  GetOrAddNode(srcNodeId);
  GetOrAddNode(dstNodeId);
  SceneRegionConnection* connection = connections.Find(GetConnectionId(srcNodeId, dstNodeId));
  return connection ? *connection : *AddConnection(srcNodeId, dstNodeId);
}

SceneRegionGraph::Connections SceneRegionGraph::Of(const ByNode& lists, int nodeId) {
  const auto found = lists.find(nodeId);
  // An unknown node gives an empty list and adds no entry.
  return found == lists.end() ? Connections() : found->second;
}
