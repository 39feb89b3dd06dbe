/*
 * Chooses the blocks that a skill is shown to aim at. SelectSingle keeps the living units of one
 * side and takes the one with the lowest rank, or a random one. SelectMuti looks up a shape by its
 * rule and lays it around a base block of the same camp, whether the blocks are filled or not. The
 * order of an area is the field's order, except where a shape puts the base first or last.
 */
#include "battle/units/places/Selector.h"

#include "base/Find.h"
#include "base/Random.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"

namespace {
// Blocks are told by how far they lie behind the base, and how far to its side.
struct AreaShape {
  // First and Last add the base by hand, so the covers function of such a shape must leave out (0,
  // 0), or the base would be in the area twice. With InOrder the base is there only if covers
  // accepts it.
  enum Base { InOrder, First, Last };
  TableSelectRuleMutiEnum rule;
  // A plain function pointer, so the lambdas in the table cannot capture anything. A negative back
  // lies in front of the base.
  bool (*covers)(int back, int side);
  Base base = InOrder;
  int depth = 0;  // so many blocks behind each one follow
};

using AreaRule = TableSelectRuleMutiEnum;
constexpr auto lineOfThree = [](int back, int side) { return back == 0 && abs(side) <= 1; };
// A rule without a row here, such as WithRandomOne, has no shape. In WithBackCross a base at col 0
// takes all blocks behind it in its line, and the two beside the one at col 2.
constexpr AreaShape areaShapes[] = {
    {AreaRule::Single, [](int, int) { return false; }, AreaShape::First},
    {AreaRule::CenterCross, [](int back, int side) { return abs(back) + abs(side) <= 1; }},
    {AreaRule::FrontColTwo, [](int back, int side) { return side == 0 && back <= 1; }},
    {AreaRule::FrontColThree, [](int back, int side) { return side == 0 && back <= 2; }},
    {AreaRule::FrontColFour, [](int back, int side) { return side == 0 && back <= 3; }},
    {AreaRule::CenterNine, [](int back, int side) { return abs(back) <= 1 && abs(side) <= 1; }},
    {AreaRule::All, [](int, int) { return true; }},
    {AreaRule::CenterRowThree, lineOfThree},
    {AreaRule::CenterRowThreeAndBack, lineOfThree, AreaShape::InOrder, 1},
    {AreaRule::CenterX, [](int back, int side) { return abs(back) == 1 && abs(side) == 1; }, AreaShape::First},
    {AreaRule::CenterT, [](int back, int side) { return back == 0 ? abs(side) == 1 : side == 0; }, AreaShape::Last},
    {AreaRule::WithLeft, [](int back, int side) { return back == 0 && side == -1; }, AreaShape::First},
    {AreaRule::WithRight, [](int back, int side) { return back == 0 && side == 1; }, AreaShape::First},
    {AreaRule::CenterRowThreeAndBackTwo, lineOfThree, AreaShape::InOrder, 2},
    {AreaRule::Row, [](int back, int) { return back == 0; }},
    {AreaRule::RowAndBack, [](int back, int) { return back == 0 || back == 1; }},
    {AreaRule::Col, [](int, int side) { return side == 0; }},
    {AreaRule::WithBackCross, [](int back, int side) { return side == 0 ? back > 0 : abs(side) == 1 && back == 2; },
     AreaShape::First},
    {AreaRule::RowAndFront, [](int back, int) { return back == 0 || back == -1; }},
};

// The lowest is picked.
std::pair<double, int> RankOfBlock(const BattleBlockSolt& block, const BattleBlockSolt& source,
                                   TableSelectRuleSingleEnum rule) {
  using enum TableSelectRuleSingleEnum;
  // Pairs compare by their first number, and the second only breaks ties. With the source in row
  // 1, a block at col 0, row 2 ranks (0, 1) and wins over one at col 1, row 1 with (1, 0).
  const int aside = abs(block.row - source.row);
  if (rule == FirstRowOne || rule == FirstRowOne_Self) return {block.col, aside};
  if (rule == LastRowOne || rule == LastRowOne_Self) return {-block.col, aside};
  // Negated because the lowest wins: 300 hp ranks as -300, ahead of 100 hp with -100.
  if (rule == MaxHp || rule == MaxHp_Self) return {-Selector::GetBlockFilledHp(block), 0};
  if (rule == MinHp || rule == MinHp_Self) return {Selector::GetBlockFilledHp(block), 0};
  // The remaining rules, FirstOne and Opposite among them, go by col and then by row.
  return {block.col, block.row};
}
}

const BattleBlockSolt* Selector::GetBlock(Field allBlocks, int row, int col, FightCampEnum camp) {
  return Find(allBlocks, &BattleBlockSolt::row, row, &BattleBlockSolt::col, col, &BattleBlockSolt::camp, camp);
}

BattleHero* Selector::GetBlockFilled(const BattleBlockSolt& block) {
  // Null when no battle is running.
  return CurrentBattle() ? CurrentBattle()->GetBattleHeroByFPId(block.ToFPId(), block.camp) : nullptr;
}

double Selector::GetBlockFilledHp(const BattleBlockSolt& block) {
  // A block with nobody on it counts as 0 hp.
  return FieldOr(GetBlockFilled(block), &BattleHero::hp, 0);
}

std::optional<BattleBlockSolt> Selector::SelectSingle(Field allBlocks, const BattleBlockSolt& sourceBlock, int rule) {
  const bool wantsFriend = GetFightCampSelectRule(rule) == FightCampSelectRule::MyCamp;
  const Blocks candidates = All(allBlocks, [&](const BattleBlockSolt& block) {
    // Both sides of the comparison are flags: a friend is wanted and the camps match, or an enemy
    // is wanted and they differ.
    return (block.camp == sourceBlock.camp) == wantsFriend &&
           FieldOr(GetBlockFilled(block), &BattleHero::isAlive, false);
  });
  // Has to come before the picks below, as neither a random index nor a minimum exists for an
  // empty list.
  if (candidates.empty()) return {};
  const TableSelectRuleSingleEnum pick{rule};
  if (pick == TableSelectRuleSingleEnum::RandomOne || pick == TableSelectRuleSingleEnum::RandomOne_Self)
    return candidates[Random::Int(0, std::ssize(candidates))];
  // Among equal ranks the first in field order wins.
  return std::ranges::min(candidates, {}, [&](const auto& block) { return RankOfBlock(block, sourceBlock, pick); });
}

std::optional<Selector::Blocks> Selector::SelectMuti(Field allBlocks, const BattleBlockSolt& baseBlock, int rule) {
  const AreaShape* shape = Find(areaShapes, &AreaShape::rule, AreaRule{rule});
  if (!shape) return {};
  const Blocks covered = All(allBlocks, [&](const BattleBlockSolt& block) {
    return block.camp == baseBlock.camp && shape->covers(block.col - baseBlock.col, block.row - baseBlock.row);
  });
  // A copy, because the loop appends to the area while it walks over the covered blocks.
  Blocks area = covered;
  for (const BattleBlockSolt& block : covered) {
    // With a depth of 2, a line of three at col 0 also gets cols 1 and 2 of its rows, nine blocks
    // at most. Steps past the edge of the field find no block and add nothing.
    for (int step = 1; step <= shape->depth; ++step) {
      if (const auto* behind = GetBlock(allBlocks, block.row, block.col + step, block.camp)) area.push_back(*behind);
    }
  }
  if (shape->base != AreaShape::InOrder)
    area.insert(shape->base == AreaShape::First ? area.begin() : area.end(), baseBlock);
  return area;
}
