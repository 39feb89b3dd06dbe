#pragma once
#include "features/auto_chess/panels/groups/ACGroupTierItem.h"
#include "features/heroes/skills/SkillIntroductionItem.h"

// One of a hero's groups, with its first steps.
class ACChessGroupBrief : public Component {
 public:
  void Show(int acHeroGroup);

 private:
  Ui<GroupSpriteKit> GroupSprites{this, "GroupSprites"};
  Cell<ACGroupTierItem> tiers{this, "tiers"};
};

// A piece of the shop in short: skills, strength and groups.
class ACChessInfoWindow : public Component {
 public:
  void SetData(int chessId);

 private:
  Ui<Text> heroName{this, "heroName"}, heroType{this, "heroType"}, heroTargetType{this, "heroTargetType"};
  UiList<Text> topPropValues{this, "topPropValues", 4};
  Cell<SkillIntroductionItem> skills{this, "skills"};
  Cell<ACChessGroupBrief> groups{this, "groups"};
};
