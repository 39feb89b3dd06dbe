#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "features/pvp/LadderManager.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct TableIntegralArenaRankReward;
struct TableIntegralArenaReward;

// What a band of points earns every week, or a band of ranks at the end of the season.
class LadderRewardCell : public Component {
 public:
  void InitIntegralRewardData(const TableIntegralArenaReward& row);
  void InitRankRewardData(const TableIntegralArenaRankReward& row);

 private:
  Ui<Text> baseInfo{this, "baseInfo"};
  Maybe<TextureKit> titleCupImage{this, "titleCupImage"};
  Maybe<GroupSpriteKit> titleSprite{this, "titleSprite"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
};

// The rewards of one ladder.
class LadderRankRewardPageNew : public QXPage {
 public:
  using Parameter = LadderType;
  static Parameter Sample() { return LadderType::PINNACLE; }

  void DoOpen() override;

 private:
  void SwitchTab(int tabIndex);

  Choices<Toggle> tabs{this, "tabs", 2, &LadderRankRewardPageNew::SwitchTab};
  Ui<Text> fightCount{this, "fightCount"}, endTime{this, "endTime"};
  Ui<Node> interalPanel{this, "interalPanel"}, seasonPanel{this, "seasonPanel"};
  Ui<InfiniteList> integralGrid{this, "integralGrid"}, rankGrid{this, "rankGrid"};
};
