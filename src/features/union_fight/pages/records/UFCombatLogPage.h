#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/union_fight/pages/records/UFCombatLogPageCell.h"
#include "ui/pages/QXPage.h"

// The battles that a fleet fought until it was sunk. Its button leads the player on.
class UFCombatLogPage : public QXPage {
 public:
  static constexpr auto Intended = "empty:content";  // outside of a fight nobody has fought
  using Parameter = int;                             // the fleet, 1 or 2
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { ShowFleet(); }  // the second fleet is sunk as well

 private:
  void ShowFleet();
  void ShowRecords(const msg::SCUFRequestForCombatLogInfo& reply);
  void GoOn();

  Ui<Text> title{this, "title"}, btnName{this, "btnName"};
  Ui<Node> lifeCount0{this, "lifeCount0"}, lifeCount1{this, "lifeCount1"};  // no fleet is left; it is made ready again
  Ui<InfiniteList> content{this, "content"};
  Ui<Node> emptyText{this, "emptyText"};
  Ui<Button> goOnBtn{this, "goOnBtn", &UFCombatLogPage::GoOn};
  int fleet = 0;
};
