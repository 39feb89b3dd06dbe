#include "features/challenges/ScoreRewardItem.h"

#include "engine/templates/Class.h"
#include "tables/TableTextBlo.h"

static Class<ScoreRewardItem> scoreRewardItemEntry{"ScoreRewardItem"};

void ScoreRewardItem::Show(int score, const ItemList& items, State state, Callback<void()> claim) {
  scoreText = T("equipScore", score);
  rewards = items;
  onClaim = std::move(claim);
  canNotGet.SetActive(state == Ahead);
  canGet.SetActive(state == Claimable);
  hasGet.SetActive(state == Claimed);
}

template ClassInfo& ClassInfo::Of<ScoreRewardItem>();
