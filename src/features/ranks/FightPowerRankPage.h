/*
 * Declares a ranking page that shows one list twice, in three top cells and in a scroll, and the
 * player's own entry apart.
 */
#pragma once
#include "battle/simulation/UIRankItemInfo.h"
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"

class UIRankInfo;

// The older ranking by power, with its best three apart.
class FightPowerRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Ranks = std::vector<msg::Ref<msg::RankInfo>>;
  void ReciveRankData(const Ranks& list, const msg::Ref<msg::RankInfo>& own, const std::vector<std::string>& params);
  // Being static, it can be stored in a row's onClick without a pointer to the page.
  static void ClickRankItem(const msg::RankInfo& player);

  UiList<TopThreeCell> top3Cell{this, "top3Cell", 3};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<UIRankInfo> myInfo{this, "myInfo"};
};
