/*
 * Names the rules for aiming a skill and offers stateless functions that apply them to a field of
 * blocks. The block that SelectSingle answers can serve as the base for SelectMuti. Rules arrive
 * as plain numbers and are cast to the enums, so the numbers are fixed by the data that holds
 * them.
 */
#pragma once
#include <optional>
#include <span>

#include "battle/units/places/BattleBlockSolt.h"

class BattleHero;

enum class FightCampSelectRule { EnemyCamp, MyCamp, AllCamp };

// clang-format off
enum class TableSelectRuleSingleEnum {
  // The order gives the values, so a new rule in the middle would shift those after it.
  FirstOne, FirstRowOne, LastRowOne, RandomOne, MaxHp, MinHp, Opposite,
  // Each one is its namesake plus 100, as MaxHp is 4 and MaxHp_Self is 104.
  FirstOne_Self = 100, FirstRowOne_Self, LastRowOne_Self, RandomOne_Self, MaxHp_Self, MinHp_Self, Opposite_Self
};

enum class TableSelectRuleMutiEnum {
  Single, CenterCross, FrontColTwo, FrontColThree, FrontColFour, CenterNine, All, CenterRowThree, CenterRowThreeAndBack,
  CenterX, CenterT, WithLeft, WithRight, CenterRowThreeAndBackTwo, WithRandomOne, WithRandomTwo, RandomOne, Row,
  RowAndBack, Col, SelfRandomOne, SelfRandomOneExcept, WithBackCross, SelfMinHpExcept, RowAndFront, SelfMinPerhpExcept,
  SelfMinHp, SelfMinPerhp, Self, MinHp, MinPerHp
};
// clang-format on

// Which places a skill is seen to aim at. Whom it hits, the server says.
struct Selector {
  using Blocks = std::vector<BattleBlockSolt>;
  using Field = std::span<const BattleBlockSolt>;

  static FightCampSelectRule GetFightCampSelectRule(int rule) {
    return rule > 100 ? FightCampSelectRule::MyCamp : FightCampSelectRule::EnemyCamp;
  }
  // Null if the field has no such block; otherwise it points into the field and lives no longer
  // than that.
  static const BattleBlockSolt* GetBlock(Field allBlocks, int row, int col, FightCampEnum camp);
  static BattleHero* GetBlockFilled(const BattleBlockSolt& block);
  static double GetBlockFilledHp(const BattleBlockSolt& block);

  // None when nobody alive stands on the wanted side.
  static std::optional<BattleBlockSolt> SelectSingle(Field allBlocks, const BattleBlockSolt& sourceBlock, int rule);
  // None for a rule that has no shape.
  static std::optional<Blocks> SelectMuti(Field allBlocks, const BattleBlockSolt& baseBlock, int rule);
};
