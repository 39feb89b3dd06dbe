#pragma once
#include "battle/results/settlement/PlayerExpPanel.h"
#include "battle/results/settlement/StarCdtPanel.h"

// A settlement in one block: stars, coins and the player's experience.
class DetailPanel : public PlayerExpPanel {
 public:
  void SetData(const msg::RaidSettleInfo& result, std::optional<RaidStarContion> starContion);

 private:
  std::string LevelText(int level) const override;
  float BarSpeed(const SliderValue& segment) const override;
  Routine Roll(int coin);

  Ui<StarCdtPanel> haveStar{this, "haveStar"};
  Ui<Node> noStarMask{this, "noStarMask"};
  Ui<Text> rollCoin{this, "rollCoin"};
};
