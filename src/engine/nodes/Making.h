#pragma once
#include "engine/nodes/ClassInfo.h"

// What a component that is being constructed must know: components have no constructor arguments, so that a class
// of widgets needs no constructor at all.
struct Making {
  Making(ClassInfo& info, Node& node);
  ~Making();
  static Making& Current();  // throws outside of Node::Add

  ClassInfo& info;
  Node& node;
  Component* owner = nullptr;  // once its base is constructed

 private:
  Making* outer;
};
