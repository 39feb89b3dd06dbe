#pragma once
#include "scene/navigation/NavNode.h"

// What a search knows of one triangle. It belongs to an earlier search unless its `pathId` is the present one.
struct PathNode {
  struct Link {
    PathNode* to;
    uint32_t cost;
  };

  const NavNode* navNode = nullptr;
  PathNode* parent = nullptr;
  std::span<const Link> links{};  // the triangle's connections, side by side in memory
  uint32_t cost = 0;              // of the step from its parent
  uint32_t g = 0, h = 0;          // the cost from the start, and the guess to the end
  uint16_t pathId = 0;

  uint32_t F() const { return g + h; }
};

// The open list of a search, the least F first; each entry has four children.
class BinaryHeapM {
 public:
  explicit BinaryHeapM(int capacity) : heap(RoundUp(capacity)) {}

  bool isEmpty() const { return numberOfItems == 0; }
  void Clear() { numberOfItems = 0; }
  void Add(PathNode& node);
  PathNode& Remove();  // it must not be empty

 private:
  static constexpr int D = 4;
  static int RoundUp(int length) { return length + (D - (length - 1) % D) % D; }
  void Grow();

  struct Entry {
    PathNode* node = nullptr;
    uint32_t F = 0;  // as it was when the node came
  };
  std::vector<Entry> heap;
  int numberOfItems = 0;
};

inline void BinaryHeapM::Add(PathNode& node) {
  if (numberOfItems == std::ssize(heap)) Grow();
  const uint32_t f = node.F();
  int at = numberOfItems++;
  while (at > 0) {
    const int above = (at - 1) / D;
    const Entry& parent = heap[above];
    if (f > parent.F || (f == parent.F && node.g <= parent.node->g)) break;
    heap[at] = parent;
    at = above;
  }
  heap[at] = {&node, f};
}

inline PathNode& BinaryHeapM::Remove() {
  PathNode& least = *heap[0].node;
  const int count = --numberOfItems;
  const Entry last = heap[count];
  int at = 0;
  while (true) {
    const Entry* best = &last;
    for (int child = at * D + 1; child < std::min(at * D + 1 + D, count); ++child) {
      const Entry& entry = heap[child];
      if (entry.F < best->F || (entry.F == best->F && entry.node->g < best->node->g)) best = &entry;
    }
    heap[at] = *best;
    if (best == &last) return least;
    at = static_cast<int>(best - heap.data());
  }
}
