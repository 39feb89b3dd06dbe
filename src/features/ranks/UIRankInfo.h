#pragma once
#include "battle/simulation/UIRankItemInfo.h"
#include "engine/widgets/Plate.h"

// A line of a ranking. Whoever shows the list says what a press does.
class UIRankInfo : public UIRankItemInfo {
 public:
  void SetRankInfo(const msg::Ref<msg::RankInfo>& entry, int index = -1);  // its place in the list, if it has one

  Callback<void(const msg::RankInfo& player)> onClick;

 private:
  void AskForCard(const msg::RankInfo& player) override { onClick(player); }
  void ShowDivision(int64_t score);

  Ui<Plate> bgImage{this, "bgImage"};
  Maybe<GroupSpriteKit> spriteKit{this, "spriteKit"};  // the division that the points lie in
  Maybe<Text> rankName{this, "rankName"};
};
