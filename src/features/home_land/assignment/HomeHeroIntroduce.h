#pragma once
#include "features/home_land/assignment/HomeHeroFace.h"
#include "features/home_land/assignment/HomeLandHeroData.h"
#include "ui/texts/TimeLeftLabel.h"

struct HomeSkill;

// One skill of a hero, or what is still missing for it.
class HomeLandHeroSkill : public Component {
 public:
  void SetSkillData(const HomeSkill& skill, const HomeLandHeroData& hero);

 private:
  Ui<Text> skillName{this, "skillName"}, skillDescription{this, "skillDescription"};
  Ui<TextureKit> skillIcon{this, "skillIcon"};
};

// All about one hero.
class HomeHeroIntroduce : public Component {
 public:
  void SetItem(const HomeLandHeroData& hero);

 private:
  Ui<HomeHeroFace> face{this, "face"};
  Ui<Node> lodanTime{this, "lodanTime"};
  Ui<TimeLeftLabel> remainTime{this, "remainTime"};  // of what is rented
  Cell<HomeLandHeroSkill> skillPref{this, "skillPref"};
};
