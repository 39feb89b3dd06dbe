#pragma once

class Node;

// Numbers the canvases and renderers of a part of the UI once, parents before children and siblings in their order.
class SortingOrderHelper {
 public:
  // Without `includeSelf` the node's own canvas keeps its number, and the others follow it.
  static void UpdateSortingOrder(const Node& root, bool includeSelf);
};
