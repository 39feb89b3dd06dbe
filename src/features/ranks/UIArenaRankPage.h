#pragma once
#include "battle/simulation/UIRankItemInfo.h"
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"

// One who fights in the arena, in the list or on the podium.
class UIArenaRankInfo : public RankedPlayerCell {
 public:
  void SetRankInfo(const msg::Ref<msg::RankInfo>& entry);

  Setting<std::string> unit{this, "unit"};  // what follows the prestige

 private:
  void AskForCard(const msg::RankInfo& player) override;

  Maybe<Text> rankText{this, "rankText"};
  Ui<Text> unionText{this, "unionText"}, shengwText{this, "shengwText"};
};

// The ranking of the arena, with its best three on a podium.
class UIArenaRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Ranks = std::vector<msg::Ref<msg::RankInfo>>;
  void ReciveRankData(const Ranks& list, const msg::Ref<msg::RankInfo>& own, const std::vector<std::string>& params);

  UiList<UIArenaRankInfo> podium{this, "podium", 3};
  Ui<Node> one{this, "one"}, tow{this, "tow"}, three{this, "three"};
  Ui<Text> myRank{this, "myRank"}, myShengwan{this, "myShengwan"};
  Ui<InfiniteList> scroll{this, "scroll"};
};
