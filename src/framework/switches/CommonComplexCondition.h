#pragma once
#include "framework/containers/ListPool.h"

// A node in a tree of conditions. Whoever builds the tree owns its nodes.
class CommonComplexCondition : public Object {
 public:
  using List = ListPool<Handle<CommonComplexCondition>>;

  void UnInit();  // leaves the tree, and ends all that hangs on this node

  Handle<CommonComplexCondition> parent;
  List::Taken conditionList = List::Get(), childConditions = List::Get();
};
