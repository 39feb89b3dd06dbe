#pragma once
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct UIMakeLevelUpParam {
  int type = 0;                                                 // a LifeSkillType
  Callback<void(const msg::Ref<msg::LifeSkill>&)> onLevelUp{};  // with the skill as it is now
};

// Leads a skill of the workshops, or of the shipyard, to its next grade for a price.
class UIMakeLevelUpPage : public QXPage {
 public:
  using Parameter = UIMakeLevelUpParam;
  static UIMakeLevelUpParam Sample() { return {msg::LifeSkillType::LIFE_COMPOSE_MEDICINE}; }
  void DoOpen() override;

 private:
  void SetCost(const msg::LifeSkill& lifeSkill);
  void SetMedicineLevelShow(int type, int level);
  void OnLevelUp();
  void SCSkillLevelUp(const msg::SCSkillLevelUp& reply);

  Ui<Text> title{this, "title"}, costLabel{this, "costLabel"};
  Ui<GroupSpriteKit> costIcon{this, "costIcon"};
  Ui<CommonIconCreateTools> costRoot{this, "costRoot"};
  Ui<Node> grades{this, "grades"};
  Ui<Text> curLevTex{this, "curLevTex"}, nextLevTex{this, "nextLevTex"};
  Ui<Button> levelUpBtn{this, "levelUpBtn", &UIMakeLevelUpPage::OnLevelUp};
  bool isEnough = true;
};
