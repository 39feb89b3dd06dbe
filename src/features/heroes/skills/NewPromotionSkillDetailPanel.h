#pragma once
#include "engine/text/RichText.h"
#include "features/heroes/skills/SkillTreeSource.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// What one skill does, what it costs in battle, and what its hero still lacks for it.
class NewPromotionSkillDetailPanel : public Component {
 public:
  void Show(std::shared_ptr<SkillData> skill, const SkillTreeSource& tree);
  void Hide();

 private:
  void ShowCost(const SkillData& skill);
  static std::vector<std::string> ParseLevelUpConditions(const SkillData& skill, const SkillTreeSource& tree);

  Ui<TextureKit> icon{this, "icon"};
  Ui<GroupSpriteKit> mark{this, "mark"};
  Ui<Text> titleNameLabel{this, "titleNameLabel"}, infoLabel{this, "infoLabel"}, cdLabel{this, "cdLabel"};
  Ui<Text> costSoulLabel{this, "costSoulLabel"}, descLabel{this, "descLabel"}, conditions{this, "conditions"};
  Ui<Node> hint{this, "hint"}, detail{this, "detail"};  // before anything is chosen, and afterwards
};
