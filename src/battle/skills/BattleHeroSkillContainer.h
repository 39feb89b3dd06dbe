#pragma once
#include "battle/exports/FightExport.h"

class BattleHero;
class BattleHeroSkill;

// A slot for a skill, with its cool-down.
class BattleHeroSkillContainer {
 public:
  BattleHeroSkillContainer(SkillClassType classType, int index, BattleHero& owner)
      : owner(&owner), skillClass(classType), skillIndex(index) {}

  void SetSkill(BattleHeroSkill& skill, int skillId, int cool);
  void Clear();  // should the same skill come back, its cool-down runs on
  void RoundBegin();
  void EnqueueConfirm();

  bool IsSkillCanCast() const;  // silenced or not
  void SlienceSkill(bool isOn) { slienceFactor += isOn ? 1 : -1; }
  bool IsSlienced() const;

  void SetCoolDownNum(int cool) { curCoolDownNum = cool + 1; }  // this round does not count
  int GetCoolDownNum() const;                                   // of the skill, in full
  int GetUltimateSkillClassCoolDownNum() const;

  static inline bool isFinalSkillCasted = false;  // in the running turn, whoever's it is

  BattleHero* const owner;
  const SkillClassType skillClass;
  const int skillIndex;
  BattleHeroSkill* currentSkill = nullptr;
  int curCoolDownNum = 0, curSkillId = 0;
  bool isCasted = false;

 private:
  int slienceFactor = 0, preSkillId = 0;
};
