#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/contests/RankingCells.h"
#include "ui/tabs/TabSelectItem.h"

// All contests that end with gifts for the best: a tab for each, with what the places earn and who holds them now.
class RankingActivities : public ActivitySubContent {
 public:
  void Register() override;
  void Request() override {}  // the chosen contest is asked for

 private:
  void Choose(const TabSelectItem& tab, int activityType);
  void ResiveRankingActivitiesInfos(const msg::SCGetRankActivityShowInfo& reply);
  void OnClickLookUpRank() { ShowView(true); }
  void OnClickLookUpAward() { ShowView(false); }
  void ShowView(bool isRanking);

  Cell<TabSelectItem> tabItem{this, "tabItem"};
  Ui<Node> rank{this, "rank"}, reward{this, "reward"};
  Ui<Text> rankName{this, "rankName"}, description{this, "description"}, myRankInAward{this, "myRankInAward"};
  Ui<InfiniteList> rankingcontent{this, "rankingcontent"}, rewardcontent{this, "rewardcontent"};
  Ui<WelfareRankCell> myRankings{this, "myRankings"};
  Ui<Button> lookUpRankBtn{this, "lookUpRankBtn", &RankingActivities::OnClickLookUpRank};
  Ui<Button> lookUpAwardBtn{this, "lookUpAwardBtn", &RankingActivities::OnClickLookUpAward};
};
