#pragma once
#include "battle/FightType.h"
#include "engine/text/Text.h"

// The banner that names the skill being cast.
class BattleSkillNamePanel : public Component {
 public:
  void Show(const std::string& skillName, bool isFinal, float seconds);
  void Hide() { node.SetActive(false); }
  void InitSkillAttrPos(FightType fightType);  // below the score, where there is one
  void OnFrame() override;

 private:
  Ui<Text> skillNameLabel{this, "skillNameLabel"}, skillAttributeLable{this, "skillAttributeLable"};
  float duration = 0;
};
