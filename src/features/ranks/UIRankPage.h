/*
 * Declares the ranking page and its tab button. The page keeps the current ranking as a plain int,
 * which the buttons carry too, and a click hands the button's number back to the page through
 * ClickRankBtn.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/ranks/LadderRankTitle.h"
#include "features/ranks/UIRankPageParams.h"
#include "protocol/ranking.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/TabSelectItem.h"

// The tab of a ranking.
class UIRankBtn : public TabSelectItem {
 public:
  void SetBtnType(int type);
  int rankType = 0;
};

// The rankings that the server offers, or the one that it is opened with.
class UIRankPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void ClickRankBtn(int type);

 private:
  using Ranks = std::vector<msg::Ref<msg::RankInfo>>;

  Routine LoadTabs();
  // Sets curRankType as well as returning the tabs to show; an empty result can still come with a
  // ranking to load.
  std::vector<int> ChooseTabs(const std::vector<msg::RankType>& offered);
  void CreateRankList(const Ranks& list, const msg::Ref<msg::RankInfo>& own, const std::vector<std::string>& params);
  void SetMyRankInfo(const msg::Ref<msg::RankInfo>& own);
  void SetRankTitle();
  void ClickRankItem(const msg::RankInfo& player);

  Cell<UIRankBtn> leftBtn{this, "leftBtn"};
  Ui<Text> titleText{this, "titleText"}, myTitle{this, "myTitle"};
  // The first text is the player's rank, the second the first of the entry's values.
  UiList<Text> myInfos{this, "myInfos", 2};
  Ui<Node> myRankInfoPanel{this, "myRankInfoPanel"}, ladderInfoPanel{this, "ladderInfoPanel"};
  Ui<Node> emptyText{this, "emptyText"};
  Ui<LadderRankTitle> ladderTitle{this, "ladderTitle"};
  Ui<InfiniteList> scroll{this, "scroll"};
  int curRankType = 0;
};
