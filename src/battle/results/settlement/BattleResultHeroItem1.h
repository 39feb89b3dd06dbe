#pragma once
#include "battle/results/settlement/BattleResultHeroItem.h"
#include "engine/widgets/Slider.h"

namespace msg {
struct BloodyFightHeroSettleData;
}

// The health and the anger that a hero gets back for the next fight.
class BattleResultHeroItem1 : public BattleResultHeroItem {
 public:
  void SetData(const msg::BloodyFightHeroSettleData& data);
  void OnFrame() override;

 private:
  Ui<Slider> heroHpSlider{this, "heroHpSlider"}, heroAngerSlider{this, "heroAngerSlider"};
  float endHpValue = 0, endAngerValue = 0;
};
