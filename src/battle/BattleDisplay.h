#pragma once
#include <string_view>
#include <vector>

#include "base/maths/Vectors.h"

enum class FightCampEnum { Left = 0, Right = 1 };

// On which side of the server's records the player's own team stands.
enum class BattleSelfCampSingal { None = -1, Left = 0, Right = 1 };

// What comes with a change of hit points.
enum class HpExportSpecialType {
  Normal = 0,
  Miss = 1,
  Cri = 2,
  Block = 3,
  Blood = 4,
  Position = 5,
  Elec = 6,
  Fire = 7,
  Ice = 8,
  Water = 9,
  Light = 10,
  Dark = 11,
  Wind = 12,
  Whole = 13
};

// Looks of the numbers that fly off a hero.
enum class PopupTextStyle {
  DAMAGE = 0,
  HEAL = 1,
  POSION = 2,
  FIRE = 3,
  ICE = 4,
  WATER = 5,
  LIGHT = 6,
  DARK = 7,
  WIND = 8,
  ELECTRIC = 9,
  BLOOD = 10,
  CRI_DAMAGE = 11,
  BLOCK_DAMAGE = 12,
  SHIELD_DAMAGE = 13,
  PAIN = 14,
  TOUGHNESS_ADD = 15,
  TOUGHNESS_SUB = 16,
  TOUGHNESS_SHIELD_ADD = 17,
  TOUGHNESS_SHIELD_SUB = 18,
  TOUGHNESS_PRE_SHIELD_ADD = 19,
  TOUGHNESS_PRE_SHIELD_SUB = 20
};

// How battles are shown: the player's own team always stands on the left.
namespace CommonMethod {
BattleSelfCampSingal GetBattleCampSingal();
FightCampEnum GetSingaledCamp(FightCampEnum camp, BattleSelfCampSingal singal);  // where a camp of the server stands
constexpr FightCampEnum GetOppoCamp(FightCampEnum camp) {
  return camp == FightCampEnum::Left ? FightCampEnum::Right : FightCampEnum::Left;
}
constexpr Vec3 GetDefaultStandEuler(FightCampEnum camp) { return {0, camp == FightCampEnum::Left ? 90.f : -90.f, 0}; }

using HpMarks = std::vector<HpExportSpecialType>;
HpMarks ParseHpExportSpecialType(std::string_view info);  // "7&2&3"; the first part is none
int ParseCriAndBlock(const HpMarks& marks);               // 1 for a critical hit, 2 for a blocked one: the first counts
PopupTextStyle ParseHpExportStyle(const HpMarks& marks);

// Of the first three; `type` is a SecretPlaceRankType.
std::string_view GetRankImageNameByRankIndex(int rankIndex, int type);
}
