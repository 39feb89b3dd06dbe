#pragma once
#include <memory>

#include "battle/skills/HitParticleCellData.h"

class BattleHeroSkill;
struct ProjData;

// In which order a release reaches its targets.
enum class SkillReleaseDelayDealType { NONE, BEFORE_2_AFTER, AFTER_2_BEFORE, RANDOM_NUM };

// One timed hit of a skill.
class BattleHeroSkillRelease {
 public:
  BattleHeroSkillRelease(const TableSailorSkillRelease& row, BattleHeroSkill& owner);
  ~BattleHeroSkillRelease();

  bool IsHitCounter() const { return !isEmptyRelease; }
  bool IsHaveProjectile() const { return projData != nullptr; }
  int GetReleaseWeight() const;  // its share of the skill's totals
  int GetReleaseSelectRule() const;

  BattleHeroSkill* const ownSkill;
  const TableSailorSkillRelease* const dictData;
  int releaseId;
  float releaseTime;
  HitParticleCellData hitParticleCell;
  Vec3 displacementValue;  // turned the way the caster looks
  float displacementLimitHeight;
  bool isEmptyRelease, isBuffEffect, isFirst = false, isLast = false;
  int releaseCountNum;
  SkillReleaseDelayDealType delayType = SkillReleaseDelayDealType::NONE;
  float delayTime = 0;     // between two waves of targets
  int delayRandomNum = 0;  // targets in a random wave
  std::unique_ptr<ProjData> projData;
};
