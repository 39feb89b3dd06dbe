#pragma once
#include "engine/nodes/Node.h"

// Shows a node for as long as it lives: `const ShownMeanwhile mask(*inputMask);` covers the page while a routine
// runs, also where that is stopped because the page was hidden.
class ShownMeanwhile {
 public:
  explicit ShownMeanwhile(Node& shown) : node(shown) { shown.SetActive(true); }
  ~ShownMeanwhile() {
    if (node) node->SetActive(false);
  }
  ShownMeanwhile(const ShownMeanwhile&) = delete;

 private:
  Handle<Node> node;
};
