#pragma once
#include "battle/results/screens/ExploreExtraConditionDetailPageParam.h"

struct TableExploreExtraConditionPool;
namespace msg {
struct SCExploreFightSettle;
}

// What the score of a fight with an explore boss is made of.
struct ExploreScore {
  explicit ExploreScore(const msg::SCExploreFightSettle& settle);

  struct Condition {
    const TableExploreExtraConditionPool* row;
    bool isMet;
  };
  std::vector<Condition> basicConditions;  // by their ids
  int basic = 0, extra = 0;
  ExploreExtraConditionDetailPageParam details;
};
