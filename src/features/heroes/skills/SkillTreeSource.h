#pragma once
#include "data/heroes/HeroData.h"

// Which tree of a hero is shown, and what stands in it.
struct SkillTreeSource {
  std::shared_ptr<HeroData> heroData{};
  SkillList skills{};
  int lastTier = 0;
  int promotion = 0;                                 // whose lines and corners the tables draw
  bool isPreview = false;                            // no levels, locks and prices: only what the skills are
  std::function<bool(const SkillData&)> canLevel{};  // of a plan; else the player has to be able to pay

  static SkillTreeSource Own(std::shared_ptr<HeroData> hero);    // that the player's hero learns
  static SkillTreeSource Awake(std::shared_ptr<HeroData> hero);  // that awakening opens
  bool CanLevel(const SkillData& skill) const;                   // by one, at once
  std::shared_ptr<SkillData> SkillAt(int tier, int column) const;
  std::shared_ptr<SkillData> GetSkillBySkillID(int skillId) const { return Find(skills, &SkillData::skillId, skillId); }
};
