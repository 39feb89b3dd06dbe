#pragma once
#include "data/common/ItemStrings.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIconCreateTools.h"

// A score to reach, and what it brings once.
class ScoreRewardItem : public Component {
 public:
  enum State { Ahead, Claimable, Claimed };
  void Show(int score, const ItemList& rewards, State state, Callback<void()> claim);

 private:
  void Claim() { onClaim(); }

  Ui<Text> scoreText{this, "scoreText"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Node> hasGet{this, "hasGet"}, canNotGet{this, "canNotGet"};
  Ui<Button> canGet{this, "canGet", &ScoreRewardItem::Claim};
  Callback<void()> onClaim;
};
extern template ClassInfo& ClassInfo::Of<ScoreRewardItem>();
