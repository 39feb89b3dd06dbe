#pragma once
#include "base/Log.h"
#include "base/OrderedMap.h"
#include "features/equipment/properties/RefinePropValue.h"

// What the refine levels of a piece add to it.
namespace RefinePageTools {
using Levels = OrderedMap<int, std::vector<RefinePropValue>>;  // by the level that unlocks them
inline Levels GetExtraAtterDicNew(const std::vector<msg::Ref<msg::PropValue>>& /*props*/, int /*equipType*/,
                                  int /*equipId*/) {
  NOT_BUILT("what refine levels unlock");
  return {};
}
}
