#pragma once
#include "base/Result.h"

namespace art {
class StagePlan;

// The navigation mesh of a stage that has a walk, as the text of "navigation/NAME_nav".
Result<std::string> NavigationText(const StagePlan& plan, const std::string& name);
}
