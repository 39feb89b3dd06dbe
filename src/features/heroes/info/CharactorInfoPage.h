/*
 * Declares the page that presents a hero, with one row type for its properties and one for its
 * skills. The page reads the hero and hands each row its share, so the rows need no knowledge of
 * the page.
 */
#pragma once
#include "features/heroes/info/HeroPropertyRow.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class HeroData;
class SkillData;

struct CharactorInfoPageParam {
  int heroId = 0;
};

// A property and its grade.
class CharactorInfoProperty : public HeroPropertyRow {
 public:
  // Shows the value as it is passed in and turns the grade into its name.
  void Init(int property, int grade, double value);

 private:
  Ui<Text> propLevel{this, "propLevel"};
};

class CharactorInfoSkill : public Component {
 public:
  void Init(const SkillData& skill);

 private:
  Ui<TextureKit> skillIcon{this, "skillIcon"};
  Ui<Text> skillName{this, "skillName"}, SkillTypeName{this, "SkillTypeName"}, skillDesc{this, "skillDesc"};
};

// Who a hero is and what it can do, to be read only.
class CharactorInfoPage : public QXPage {
 public:
  using Parameter = CharactorInfoPageParam;
  static Parameter Sample() { return {.heroId = 112001}; }
  void DoOpen() override;
  // Rewrites the whole page from the hero and can be called again after a change.
  void Refresh(const HeroData& hero);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<GroupSpriteKit> heroStarLevel{this, "heroStarLevel"};
  Ui<Text> heroName{this, "heroName"}, heroLevel{this, "heroLevel"}, heroSummary{this, "heroSummary"};
  Cell<CharactorInfoProperty> property{this, "property"};
  Cell<CharactorInfoSkill> skill{this, "skill"};
};
