/*
 * Fills a reward row with its score, items and claim state, and keeps the callback that a claim
 * will run.
 */
#include "features/challenges/ScoreRewardItem.h"

#include "engine/templates/Class.h"
#include "tables/TableTextBlo.h"

static Class<ScoreRewardItem> scoreRewardItemEntry{"ScoreRewardItem"};

void ScoreRewardItem::Show(int score, const ItemList& items, RewardState state, Callback<void()> claim) {
  scoreText = T("equipScore", score);
  rewards = items;
  onClaim = std::move(claim);
  marks = state;
}

template ClassInfo& ClassInfo::Of<ScoreRewardItem>();
