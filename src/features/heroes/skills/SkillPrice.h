#pragma once
#include "data/heroes/SkillData.h"

// What it takes to bring a skill from one level to another. On the way down both are negative: that much comes back.
struct SkillPrice {
  int points = 0;
  int64_t coins = 0;

  static SkillPrice Of(const SkillData& skill, int from, int to);
  static SkillPrice OfLevels(const SkillData& skill, int to) { return Of(skill, FreeLevels(skill), to); }
  static int FreeLevels(const SkillData& skill) { return skill.skillStep == 1 ? 1 : 0; }  // those of the first step
};

// The hero level that a skill's level calls for.
int HeroLevelFor(const SkillData& skill, int level);
