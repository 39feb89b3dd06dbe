/*
 * Declares the rank page and its row. The two toggles lead to one request that differs only in the
 * season, and the reply fills the list and the separate row.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/union_sea_fight.h"
#include "ui/pages/QXPage.h"

class UIUnionRankInfinityCell : public Component {
 public:
  // The index only decides the background, which every other row has. The medal or number comes
  // from the rank in the item.
  void Reload(const msg::USFRankInfo& item, int index = 0);

 private:
  Ui<Node> bgColor{this, "bgColor"};
  Ui<Node> fir{this, "fir"}, sec{this, "sec"}, thd{this, "thd"};  // medals
  Ui<Text> oth{this, "oth"};                                      // any other rank
  Ui<Text> itemServer{this, "itemServer"}, itemUnionName{this, "itemUnionName"};
  Ui<Text> itemIntegral{this, "itemIntegral"}, itemWinRate{this, "itemWinRate"};
};

// How the unions stand in their sea fights: now, and in the seasons before.
class UIUnionRankPage : public QXPage {
 public:
  // The value goes to the server as the type of the request, so the order of the names matters.
  enum Season { Opening, Current, History };

  void DoOpen() override;

 private:
  void OnSwitchClick(Season season);
  void ShowRanks(const msg::SCUSFGetRankInfo& reply);
  void ShowCurrent(bool isOn) {
    // The handler is also given the off state. Without the test, a toggle going off would ask for
    // its season too.
    if (isOn) OnSwitchClick(Current);
  }
  void ShowHistory(bool isOn) {
    if (isOn) OnSwitchClick(History);
  }
  void OnRewardClick() { OpenPage("UIUnionRankRewardPage"); }

  Ui<Toggle> cur{this, "cur", &UIUnionRankPage::ShowCurrent}, his{this, "his", &UIUnionRankPage::ShowHistory};
  Ui<Text> month{this, "month"}, tips{this, "tips"};
  Ui<Node> infosContent{this, "infosContent"}, noRank{this, "noRank"};
  Ui<InfiniteList> scrollView{this, "scrollView"};
  Ui<UIUnionRankInfinityCell> myItem{this, "myItem"};
  Ui<Button> rewards{this, "rewards", &UIUnionRankPage::OnRewardClick};
};
