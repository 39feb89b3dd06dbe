#pragma once
#include "engine/nodes/Node.h"

// Where the cells of a loop list come from and go back to. It never destroys one.
class B3LoopScrollPrefabSource {
 public:
  Handle<Node> loopItem;      // what cells are copies of
  Handle<Node> itemPoolRoot;  // where they wait

  Node* GetObject();  // active; none without a template
  void ReleaseObject(Node& go, bool setfalse = true);
  void SetFalse();  // hides those that were released without it and not taken again

 private:
  std::vector<Handle<Node>> itemsPool;
};
