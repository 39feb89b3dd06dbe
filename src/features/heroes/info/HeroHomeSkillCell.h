#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

class HeroData;

// What a hero can do on the player's island.
struct HomeSkill {
  int skillId = 0, kind = 0, value = 0;  // kind 0 needs that level, others so many stars
  static std::vector<HomeSkill> Of(int heroId);
};

class HeroHomeSkillCell : public Component {
 public:
  void SetHeroHomeSkillItem(const HeroData& hero, const HomeSkill& entry);

 private:
  Ui<Text> skillname{this, "skillname"}, des{this, "des"};
  Ui<Text> role{this, "role"};  // what is still missing
  Ui<TextureKit> skillIcon{this, "skillIcon"};
};
