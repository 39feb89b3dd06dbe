#pragma once
#include "battle/panels/BoardBattlePanel.h"
#include "battle/panels/overlays/StarPanel.h"

// Over the board of auto chess, where all bars always show.
class HudBattlePanel : public BoardBattlePanel {
 public:
  void Init() override;
  void ResultCamera() override;
  void OnBattleOver() override;
  void SailorHpChange(BattleHero* unit) override;

 private:
  Ui<StarPanel> starPanel{this, "starPanel"};
};
