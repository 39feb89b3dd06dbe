#pragma once
#include "data/heroes/SkillData.h"

// What the pages of an ultra-rare hero show of its stars.

enum class URHeroShowSkillType { NewAdd, Intensify };

struct URHeroShowSkillData {
  std::shared_ptr<SkillData> heroSkillData;
  URHeroShowSkillType SkillType = URHeroShowSkillType::NewAdd;
};

// The skills that a star adds or strengthens.
struct URHeroShowData {
  int Star = 0;
  std::vector<URHeroShowSkillData> SkillDatas;
};

struct URHeroPropData {
  int heroProp = 0;  // HeroPropEnum
  int propNum = 0;
};
