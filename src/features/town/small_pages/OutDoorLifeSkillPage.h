#pragma once
#include "engine/widgets/Slider.h"
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// Felling, gathering, fishing or mining: how far the player has come in it.
class OutDoorLifeSkillItem : public Component {
 public:
  void SetItem(const msg::Ref<msg::LifeSkill>& skill, Callback<void(int)> levelUp);
  void LevelUp() { Run(AskForLevelUp()); }

 private:
  Routine AskForLevelUp();

  Ui<Text> typeLab{this, "typeLab"}, skillLevel{this, "skillLevel"}, expLab{this, "expLab"};
  Ui<Slider> expSlider{this, "expSlider"};
  Ui<GroupSpriteKit> sprite{this, "sprite"};
  Ui<Button> btnLvUpAct{this, "btnLvUpAct", &OutDoorLifeSkillItem::LevelUp};
  Ui<Button> btnLvUpDisAct{this, "btnLvUpDisAct", &OutDoorLifeSkillItem::LevelUp};
  msg::Ref<msg::LifeSkill> item;
  Callback<void(int)> action;
};

// What the player has learnt out in the field, those first that can be raised.
class OutDoorLifeSkillPage : public QXPage {
 public:
  void DoOpen() override;
  void Init();
  void OnLevelUp(int type) { Ask(msg::CSSkillLevelUp{.skillType = type}); }

 private:
  void SCSkillLevelUp(const msg::SCSkillLevelUp& reply);

  Cell<OutDoorLifeSkillItem> itemPref{this, "itemPref"};
};
