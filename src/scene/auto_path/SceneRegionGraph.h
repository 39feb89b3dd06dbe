#pragma once
#include "base/OrderedMap.h"

struct TableSceneArea;
struct TableSceneTransformPoint;

// A nav group: ground on which the player gets everywhere on foot.
struct SceneRegionNode {
  int NodeId = 0;
  OrderedMap<int, const TableSceneArea*> AllSceneAreas{};
  OrderedMap<int, const TableSceneTransformPoint*> AllTransformPoints{};  // that lead in or out

  void GetOrAddData(const TableSceneArea& area);
  void GetOrAddData(const TableSceneTransformPoint& point);
};

// The transfer points that lead from one nav group to another. Routes take the first.
struct SceneRegionConnection {
  int64_t ConnectionId = 0;
  SceneRegionNode *SrcNode = nullptr, *DstNode = nullptr;
  OrderedMap<int, const TableSceneTransformPoint*> AllTransformPoints{};

  void GetOrAddData(const TableSceneTransformPoint& point);
};

// The coarse map of the world. Everything stays in the order in which it was added, which decides between routes that
// are equally long.
class SceneRegionGraph {
 public:
  using Connections = std::span<SceneRegionConnection* const>;

  SceneRegionGraph() = default;
  SceneRegionGraph(const SceneRegionGraph&) = delete;  // its parts point at each other
  void Reset();

  const OrderedMap<int, SceneRegionNode>& AllNodes() const { return nodes; }
  const OrderedMap<int64_t, SceneRegionConnection>& AllConnections() const { return connections; }

  const SceneRegionNode* FindNode(int nodeId) const { return nodes.Find(nodeId); }
  SceneRegionNode& AddNode(int nodeId);  // throws for one that is there
  SceneRegionNode& GetOrAddNode(int nodeId);

  static int64_t GetConnectionId(int srcNodeId, int dstNodeId);  // -1 for all with a negative node
  const SceneRegionConnection* FindConnection(int srcNodeId, int dstNodeId) const;
  SceneRegionConnection* AddConnection(int srcNodeId, int dstNodeId);  // none unless both nodes are there
  SceneRegionConnection& GetOrAddConnection(int srcNodeId, int dstNodeId);
  Connections FindConnectionsBySrcNodeId(int srcNodeId) const { return Of(bySrcNodeId, srcNodeId); }
  Connections FindConnectionsByDstNodeId(int dstNodeId) const { return Of(byDstNodeId, dstNodeId); }

 private:
  using ByNode = std::unordered_map<int, std::vector<SceneRegionConnection*>>;
  static Connections Of(const ByNode& lists, int nodeId);

  OrderedMap<int, SceneRegionNode> nodes;
  OrderedMap<int64_t, SceneRegionConnection> connections;
  ByNode bySrcNodeId, byDstNodeId;
};
