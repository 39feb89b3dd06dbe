#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/tweens/UGUITweens.h"

struct TableDailyActiveReward;

// A chest on the bar of the day's points. One that can be opened bobs.
class ActiveRewardMark : public Component {
 public:
  void SetItem(int curActive, const TableDailyActiveReward& chest, int maxActive, bool isReceived);
  int RewardID() const { return rewardId; }
  void UpdateMarkState();  // it has been claimed

 private:
  bool IsClaimable() const { return curActive >= needActive && !hasReceived; }
  void ShowState();
  void GetActiveReward();

  Ui<Text> needValueText{this, "needValueText"};
  Ui<Node> openedBox{this, "openedBox"}, closedBox{this, "closedBox"};
  Ui<Button> button{this, "button", &ActiveRewardMark::GetActiveReward};
  Ui<UGUITweenPosition> tweener{this, "tweener"};
  int needActive = 0, curActive = 0, rewardId = 0;
  bool hasReceived = false;
};
