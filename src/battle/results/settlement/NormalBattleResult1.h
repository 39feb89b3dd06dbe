#pragma once
#include "battle/results/RewardPanel.h"
#include "battle/results/settlement/BattleResultHeroItem0.h"

namespace msg {
struct SCRunMapRaidSettle;
}

// The plainer settlement of a run map, which leaves the map afterwards.
class NormalBattleResult1 : public Component {
 public:
  void ShowResult(const msg::SCRunMapRaidSettle& message);
  void NextClick();

 private:
  void ShowRewards();

  Cell<BattleResultHeroItem0> heroExpItem{this, "heroExpItem"};
  Ui<RewardPanel> rewardPanel{this, "rewardPanel"};
  Ui<Button> winRootButtton{this, "winRootButtton", &NormalBattleResult1::ShowRewards};
  msg::Ref<msg::RaidSettleInfo> commonData;
};
