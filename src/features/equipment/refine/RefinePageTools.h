#pragma once
#include "base/OrderedMap.h"
#include "features/equipment/properties/RefinePropValue.h"

// What the refine levels of a piece add to it.
namespace RefinePageTools {
using Props = std::vector<RefinePropValue>;
using Levels = OrderedMap<int, Props>;  // by the level that unlocks them

Levels GetExtraAtterInfo(int equipType, int equipId);  // as the tables promise it
// What the piece has won already, and what later levels will give.
Levels GetExtraAtterDicNew(const std::vector<msg::Ref<msg::PropValue>>& props, int equipType, int equipId);
}
