/*
 * Declares a reward row whose marks call Claim, which passes the call on to the callback last
 * given to Show.
 */
#pragma once
#include "engine/text/Text.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

// A score to reach, and what it brings once.
class ScoreRewardItem : public Component {
 public:
  void Show(int score, const ItemList& rewards, RewardState state, Callback<void()> claim);

 private:
  // Reads the callback at the moment of the claim, so a later Show changes what the marks do.
  void Claim() { onClaim(); }

  Ui<Text> scoreText{this, "scoreText"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<RewardMarks> marks{this, "marks", &ScoreRewardItem::Claim};
  Callback<void()> onClaim;
};
extern template ClassInfo& ClassInfo::Of<ScoreRewardItem>();
