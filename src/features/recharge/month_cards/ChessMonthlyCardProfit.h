#pragma once
#include "engine/lists/ScrollView.h"
#include "features/recharge/month_cards/ChessCardMapItem.h"

namespace msg {
struct SpecialMonthCardActivity;
}

// What the auto-chess card brings: more for the weekly tasks, and maps.
class ChessMonthlyCardProfit : public Component {
 public:
  void SetProfitInfo(const msg::SpecialMonthCardActivity& data);
  void HideProfitDesc() { permitState.SetActive(false); }  // for a page that tells the days itself

 private:
  void OnFrame() override;

  Ui<Text> taskDesc{this, "taskDesc"}, unlockMapDesc{this, "unlockMapDesc"}, permitState{this, "permitState"};
  Cell<ChessCardMapItem> mapItem{this, "mapItem"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Ui<Node> leftArr{this, "leftArr"}, rightArr{this, "rightArr"};
};
