#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/RewardPanel.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/kra.h"
#include "ui/tweens/UGUITweens.h"

// The fleets have lost.
class KraBattleFailPanel : public Component {
 public:
  // Then `after`, or without one the way on shows.
  void Show(Callback<void()> next, Callback<void()> after = {});

 private:
  Routine Play(Callback<void()> after);
  void Next() { nextClick(); }

  Ui<Button> btn{this, "btn", &KraBattleFailPanel::Next};
  Ui<UGUITweenScale> tweener{this, "tweener"};
  Ui<Node> gameOverBottom{this, "gameOverBottom"};
  Callback<void()> nextClick;
};

// The end of a fight for a tollgate of idle sailing. Who loses keeps what was collected on the way there.
class SeaHangBattleResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;

 private:
  void ShowTitle();
  void ShowRewards();
  Routine ShowVictory();

  Ui<Node> titleArea{this, "titleArea"}, effectRoot{this, "effectRoot"}, shineEffect{this, "shineEffect"};
  Ui<Text> title{this, "title"};
  Ui<KraBattleFailPanel> failPanel{this, "failPanel"};
  Ui<RewardPanel> rewardPanel{this, "rewardPanel"};
  msg::Ref<msg::SCKraPlaceBattleSettle> settle;
};
