#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

enum class UnionSkillType { None, Science, Train };

struct UnionSkillInfo {
  int skillId = 0, level = 0;
  UnionSkillType skillType = UnionSkillType::Train;
};

// What the chosen skill brings now and at its next level, and what that one costs.
class UnionSkillDetailPanel : public Component {
 public:
  void RefreshUnionSkill(const UnionSkillInfo& shown);
  void SetUpgradeable(bool isUpgradeable) { levelBtn->SetInteractable(isUpgradeable); }

 private:
  void SetCostPanel(std::string_view cost);
  void ClickUpgradeBtn();

  Ui<Text> nameText{this, "nameText"}, costText{this, "costText"};
  UiList<Text> curAttText{this, "curAttText", 2};                               // what it adds to, and how much
  UiList<Text> levelText{this, "levelText", 2}, growText{this, "growText", 2};  // now and next
  Ui<Node> nextAttributePanel{this, "nextAttributePanel"}, maxLevelPanel{this, "maxLevelPanel"};
  Ui<Node> levelUpTips{this, "levelUpTips"};  // the training room is too small
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Button> levelBtn{this, "levelBtn", &UnionSkillDetailPanel::ClickUpgradeBtn};
  UnionSkillInfo skill;
};
