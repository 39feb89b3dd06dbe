#pragma once
#include "tables/ItemStrings.h"

// A look at rewards to come: `OpenPage("ViewTheReward", ViewTheRewardParams{.items = rewards, .normalPanel = true});`
struct ViewTheRewardParams {
  ItemList items{};
  bool normalPanel = false;  // else it counts down to the next online reward
};
