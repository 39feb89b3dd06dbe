#pragma once
#include "data/heroes/HeroData.h"
#include "engine/text/Text.h"
#include "features/heroes/skills/SkillPrice.h"

// The price of a skill's next levels.
class SkillDetailCost : public Component {
 public:
  void Show() { node.SetActive(true); }
  void Hide();
  void SetData(const SkillPrice& value, const HeroData* payer = nullptr);  // marks what the payer lacks
  const SkillPrice& Price() const { return price; }

 private:
  Ui<Text> costCoinLabel{this, "costCoinLabel"}, costSkillPointLabel{this, "costSkillPointLabel"};
  SkillPrice price;
  Handle<Node> coinTip;  // says that money is taken in place of gold
};
