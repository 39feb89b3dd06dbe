#pragma once
#include "engine/lists/InfiniteList.h"

// What "QuickCombinePage" opens with: the kinds of items to combine, and the bag's cells, of which it marks those that
// will be used.
struct QuickCombineArgs {
  Handle<InfiniteList> scrollView{};
  std::vector<int> types{};
};
