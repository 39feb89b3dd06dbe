#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/copies/main_copy/HardMode.h"
#include "protocol/raid.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class StarRewardInfo;

class StarRewardItem : public Component {
 public:
  void SetData(const StarRewardInfo& data);

 private:
  void ClickBtn();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, countTex{this, "countTex"};
  Ui<Button> btn{this, "btn", &StarRewardItem::ClickBtn};
  Ui<Node> flag{this, "flag"}, not_{this, "not"};
  int rewardId = 0;
};
extern template ClassInfo& ClassInfo::Of<StarRewardItem>();

// What the stars of the main copy earn: the player takes what is due.
class SweepStarPage : public QXPage {
 public:
  using Parameter = bool;  // whether it begins with the hard sections
  void DoOpen() override;

 private:
  using Difficulty = msg::EpisodeDifficulty;
  void ClickSelect(Difficulty status);
  void InitUI();
  void ReciveSweepRaidRequeReward(const msg::SCSweepRaidRequeReward& reply);

  Ui<HardMode> tabs{this, "tabs"};
  Ui<InfiniteList> root{this, "root"};
  Difficulty shown = Difficulty::EASY;
};
