#pragma once
#include "data/heroes/SkillData.h"

// One of a hero's five places for skills that are used in battle.
class SkillOnData {
 public:
  enum SkillOnIndex { _Active_Skill_1, _Active_Skill_2, _Active_Skill_3, _Ultimate_Skill_4, _Ultimate_Skill_5 };

  SkillOnData(SkillOnIndex index, HeroData& hero) : ownHero(hero), index(index) {}

  void SetData(int skillId);  // 0 empties it
  void Clear() { curSkill = nullptr; }
  bool IsEmpty() const { return !curSkill; }
  SkillOnIndex GetIndex() const { return index; }
  const std::shared_ptr<SkillData>& GetCurSkill() const { return curSkill; }
  int SkillId() const { return curSkill ? curSkill->skillId : 0; }
  HeroData* GetOwnHero() const { return ownHero; }

 private:
  Handle<HeroData> ownHero;
  SkillOnIndex index;
  std::shared_ptr<SkillData> curSkill;
};
