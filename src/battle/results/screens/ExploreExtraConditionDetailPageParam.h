#pragma once
#include <vector>

// All that a fight with an explore boss has scored beyond the basic conditions.
struct ExploreExtraConditionDetailPageParam {
  std::vector<int> conditionIds{}, conditionStates{};  // those that were met first
  std::vector<int> extraScoreIds{}, extraScoreValue{};
  int remainingHp = 0, remainingHpScore = 0;
  int roundNum = -1, roundNumScore = -1;  // where the rounds have scored
};
