/*
 * Runs A* over the triangles of a mesh, using records that outlive each search. Init lays out one
 * record per triangle and one shared list of links, and must run before FindCorridor. A search
 * stamps the records it touches with its own number, so nothing is reset in between. OpenPath then
 * spreads costs from the record just taken, UpdateRecursiveG carries a cheaper cost on to
 * descendants, and Trace turns the parent chain into the corridor.
 */
#include "scene/navigation/NavSearch.h"

#include "base/Log.h"

void NavSearch::Init(std::span<const NavNode> nodes) {
  allPathNodes.assign(nodes.size(), {});
  allLinks.clear();
  // The links are all collected before the next loop hands out spans, because a growing list could
  // move its storage. Nodes with 3 and 2 connections get links 0 to 2 and 3 to 4.
  for (const NavNode& node : nodes) {
    for (const auto* connection : node.connections) {
      allLinks.push_back({&GetPathNode(*node.GetNeighbour(*connection)), connection->cost});
    }
  }
  std::span<const PathNode::Link> rest = allLinks;
  for (const NavNode& node : nodes) {
    GetPathNode(node) = {.navNode = &node, .links = rest.first(node.connections.size())};
    rest = rest.subspan(node.connections.size());
  }
}

std::span<const NavNode* const> NavSearch::FindCorridor(const NavNode& from, const NavNode& to, const TInt3& target) {
  heap.Clear();
  PathNode* current = &GetPathNode(from);
  current->pathId = CalculateNextPathId();
  current->parent = nullptr;
  current->cost = current->g = 0;
  current->h = CalculateHScore(from, target);
  for (int taken = 0; taken < MAX_SEARCH_COUNT; ++taken) {
    // The start is opened directly and never enters the heap, since nothing can undercut its g of
    // 0.
    OpenPath(*current, target);
    if (heap.isEmpty()) return {};
    current = &heap.Remove();
    if (current->navNode == &to) {
      Trace(*current);
      return nodeList;
    }
  }
  Log::Error("[PathFinding] search too much time for {}", MAX_SEARCH_COUNT + 1);
  return {};
}

uint16_t NavSearch::CalculateNextPathId() {
  // After 65535 searches the number wraps to 0. The old stamps are then wiped, or a record from
  // long ago could pass for one of this search.
  if (++pathId != 0) return pathId;
  for (PathNode& record : allPathNodes) record.pathId = 0;
  return ++pathId;
}

uint32_t NavSearch::CalculateHScore(const NavNode& node, const TInt3& target) {
  return static_cast<uint32_t>((target - node.position).costMagnitude());
}

// There is no closed set: costs come from the file, and a triangle that is reached more cheaply is opened again.
void NavSearch::OpenPath(PathNode& record, const TInt3& target) {
  for (const auto& [next, cost] : record.links | std::views::reverse) {
    if (next == record.parent) continue;
    const bool isNew = next->pathId != pathId;
    // The sum is taken in 64 bits so that it cannot wrap and look cheap. An equal cost keeps the
    // old parent.
    if (!isNew && uint64_t{record.g} + cost >= next->g) continue;
    next->parent = &record;
    next->cost = cost;
    if (isNew) {
      next->pathId = pathId;
      next->g = record.g + cost;
      next->h = CalculateHScore(*next->navNode, target);
      heap.Add(*next);
    } else {
      UpdateRecursiveG(*next);
    }
  }
}

void NavSearch::UpdateRecursiveG(PathNode& record) {
  toUpdate.assign(1, &record);
  while (!toUpdate.empty()) {
    PathNode& cheaper = *toUpdate.back();
    toUpdate.pop_back();
    cheaper.g = cheaper.parent->g + cheaper.cost;
    heap.Add(cheaper);
    for (const auto& link : cheaper.links | std::views::reverse) {
      // A parent pointer may be left over from an earlier search, so the stamp has to match as
      // well.
      if (link.to->parent == &cheaper && link.to->pathId == pathId) toUpdate.push_back(link.to);
    }
  }
}

void NavSearch::Trace(const PathNode& last) {
  nodeList.clear();
  for (const PathNode* record = &last; record; record = record->parent) {
    nodeList.push_back(record->navNode);
    if (nodeList.size() > 2048) {
      Log::Warning(
          "Infinite loop? >2048 node path. Remove this message if you really have that long paths (Path, Trace "
          "method)");
      break;
    }
  }
  std::ranges::reverse(nodeList);
}
