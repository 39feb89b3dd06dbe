#pragma once
#include "engine/routines/Routine.h"
#include "features/union/UnionRes.h"
#include "features/union_fight/pages/techs/UFTecSkillItem.h"

// What a fortress can do now, and what it could do a level higher.
class UFTecBuffLine : public Component {
 public:
  Ui<Text> current{this, "current"}, next{this, "next"};
};

// One kind of fortress: its effects, what the next level costs, and what the union has of that.
class UFTecSkillDetailPanel : public Component {
 public:
  using Skill = UFTecSkillItem::Skill;
  void SetData(const Skill& shown);
  void Refresh(const Skill& raised);  // celebrates it first

 private:
  void Init();
  void Hide(bool isShow);
  void Update();
  void UpdateSkill();
  void UpdateCost();
  void UpdateRes();
  Routine UpdateLater();
  void OnClickLevelBtn();

  Ui<Text> nameText{this, "nameText"}, descText{this, "descText"};
  Ui<Text> levelText{this, "levelText"}, newLevel{this, "newLevel"};
  Cell<UFTecBuffLine> buffPerfab{this, "buffPerfab"};
  Ui<Node> maxLevel{this, "maxLevel"}, NotLevelUpTips{this, "NotLevelUpTips"};
  Ui<Node> effects{this, "effects"}, costs{this, "costs"};  // only where it can be raised
  Cell<UnionRes> costItemPerfab{this, "costItemPerfab"}, unionResPerfab{this, "unionResPerfab"};
  Ui<Button> levelBtn{this, "levelBtn", &UFTecSkillDetailPanel::OnClickLevelBtn};

  Skill skill;
  std::vector<msg::Ref<msg::ItemBase>> unionResList;  // what the next level costs
  Running celebrating;
};
