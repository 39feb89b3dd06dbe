#pragma once
#include "engine/text/Text.h"
#include "features/heroes/skills/SkillDetailCondition.h"
#include "features/heroes/skills/SkillDetailIcon.h"

// What every panel tells of a skill: its picture, its name, what it does, and what it costs in battle.
//   Ui<SkillDetail> about{this, "about"};        // outline: about @SkillDetail
class SkillDetail : public Component {
 public:
  using SkillOf = std::function<std::shared_ptr<SkillData>(int skillId)>;

  void Show(const SkillData& skill);
  void SetDark(bool isDark) { icon->SetDark(isDark); }
  // What its hero lacks, and the first skill before it that is too low. `skillOf` knows how far those are.
  static std::vector<std::string> ParseLevelUpConditions(const SkillData& skill, const SkillOf& skillOf);

  Ui<SkillDetailCondition> conditionObj{this, "conditionObj"};

 private:
  void ShowCost(const SkillData& skill);

  Ui<SkillDetailIcon> icon{this, "icon"};
  Ui<Text> titleNameLabel{this, "titleNameLabel"}, levelNumLabel{this, "levelNumLabel"};
  Ui<Text> costSoulLabel{this, "costSoulLabel"}, infoLabel{this, "infoLabel"}, cdLabel{this, "cdLabel"};
  Ui<Text> descLabel{this, "descLabel"};
};
