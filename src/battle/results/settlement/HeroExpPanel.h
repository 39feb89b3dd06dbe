#pragma once
#include "battle/results/settlement/BattleResultHeroItem0.h"
#include "battle/results/settlement/BattleResultHeroItem1.h"
#include "battle/results/settlement/PlayerExpPanel.h"

// How far a victory has brought the player and the crew; in a bloody fight, how fit the crew is afterwards.
class HeroExpPanel : public PlayerExpPanel {
 public:
  using HeroStates = std::vector<msg::Ref<msg::BloodyFightHeroSettleData>>;
  void SetData(const msg::Ref<msg::RaidSettleInfo>& commonData);
  void SetData(const HeroStates& extraData);

 private:
  std::string LevelText(int level) const override;
  Routine ShowGains(msg::Ref<msg::RaidSettleInfo> commonData);
  Routine ShowStates(HeroStates extraData);

  Ui<Node> expBg{this, "expBg"}, stateBg{this, "stateBg"};
  Cell<BattleResultHeroItem0> heroExpItem{this, "heroExpItem"};
  Cell<BattleResultHeroItem1> heroStateItem{this, "heroStateItem"};
};
