#pragma once
#include "battle/cameras/DoSkillArgs.h"

class AttackPackage;
class BattleHero;
struct FightSkillExport;

// What the camera is to keep in its picture of a skill.
struct SkillFraming {
  static DoSkillArgs GenerateDoSkillArgs(const AttackPackage& package, const FightSkillExport& record,
                                         Vec3 castersPlace);
  static std::vector<ModelItem> FollowersInPicture(const BattleHero& caster);
  static PositionItem PositionItemOf(const BattleHero& unit, Vec3 worldPosition);
};
