/*
 * Holds one skill and shows it as a card that reports its own presses: the owner hands in skill
 * and callback together, and reads the skill back from the item that the callback receives.
 */
#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union_buildings.h"
#include "ui/pictures/TextureKit.h"

// A kind of fortress that the command centre can improve.
class UFTecSkillItem : public Component {
 public:
  using Skill = msg::Ref<msg::UnionControlCenterSkill>;
  void SetTecSkill(const Skill& shown, Callback<void(UFTecSkillItem&)> click);
  const Skill& GetTecSkill() const { return skill; }
  void Refresh(const Skill& raised);
  void IsSelect(bool isSelect) { select.SetActive(isSelect); }

 private:
  // SetTecSkill must have supplied the callback before a press arrives.
  void OnClickItem() { clickFunc(*this); }

  Ui<Button> card{this, "card", &UFTecSkillItem::OnClickItem};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"};
  Ui<Node> select{this, "select"};
  Skill skill;
  Callback<void(UFTecSkillItem&)> clickFunc;
};
