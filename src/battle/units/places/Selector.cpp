#include "battle/units/places/Selector.h"

#include "base/Find.h"
#include "base/Random.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"

namespace {
// Blocks are told by how far they lie behind the base, and how far to its side.
struct AreaShape {
  enum Base { InOrder, First, Last };
  TableSelectRuleMutiEnum rule;
  bool (*covers)(int back, int side);
  Base base = InOrder;
  int depth = 0;  // so many blocks behind each one follow
};

using Area = TableSelectRuleMutiEnum;
constexpr auto lineOfThree = [](int back, int side) { return back == 0 && abs(side) <= 1; };
constexpr AreaShape areaShapes[] = {
    {Area::Single, [](int, int) { return false; }, AreaShape::First},
    {Area::CenterCross, [](int back, int side) { return abs(back) + abs(side) <= 1; }},
    {Area::FrontColTwo, [](int back, int side) { return side == 0 && back <= 1; }},
    {Area::FrontColThree, [](int back, int side) { return side == 0 && back <= 2; }},
    {Area::FrontColFour, [](int back, int side) { return side == 0 && back <= 3; }},
    {Area::CenterNine, [](int back, int side) { return abs(back) <= 1 && abs(side) <= 1; }},
    {Area::All, [](int, int) { return true; }},
    {Area::CenterRowThree, lineOfThree},
    {Area::CenterRowThreeAndBack, lineOfThree, AreaShape::InOrder, 1},
    {Area::CenterX, [](int back, int side) { return abs(back) == 1 && abs(side) == 1; }, AreaShape::First},
    {Area::CenterT, [](int back, int side) { return back == 0 ? abs(side) == 1 : side == 0; }, AreaShape::Last},
    {Area::WithLeft, [](int back, int side) { return back == 0 && side == -1; }, AreaShape::First},
    {Area::WithRight, [](int back, int side) { return back == 0 && side == 1; }, AreaShape::First},
    {Area::CenterRowThreeAndBackTwo, lineOfThree, AreaShape::InOrder, 2},
    {Area::Row, [](int back, int) { return back == 0; }},
    {Area::RowAndBack, [](int back, int) { return back == 0 || back == 1; }},
    {Area::Col, [](int, int side) { return side == 0; }},
    {Area::WithBackCross, [](int back, int side) { return side == 0 ? back > 0 : abs(side) == 1 && back == 2; },
     AreaShape::First},
    {Area::RowAndFront, [](int back, int) { return back == 0 || back == -1; }},
};

// The lowest is picked.
std::pair<double, int> RankOfBlock(const BattleBlockSolt& block, const BattleBlockSolt& source,
                                   TableSelectRuleSingleEnum rule) {
  using enum TableSelectRuleSingleEnum;
  const int aside = abs(block.row - source.row);
  if (rule == FirstRowOne || rule == FirstRowOne_Self) return {block.col, aside};
  if (rule == LastRowOne || rule == LastRowOne_Self) return {-block.col, aside};
  if (rule == MaxHp || rule == MaxHp_Self) return {-Selector::GetBlockFilledHp(block), 0};
  if (rule == MinHp || rule == MinHp_Self) return {Selector::GetBlockFilledHp(block), 0};
  return {block.col, block.row};
}
}

const BattleBlockSolt* Selector::GetBlock(Field allBlocks, int row, int col, FightCampEnum camp) {
  return Find(allBlocks, &BattleBlockSolt::row, row, &BattleBlockSolt::col, col, &BattleBlockSolt::camp, camp);
}

BattleHero* Selector::GetBlockFilled(const BattleBlockSolt& block) {
  return CurrentBattle() ? CurrentBattle()->GetBattleHeroByFPId(block.ToFPId(), block.camp) : nullptr;
}

double Selector::GetBlockFilledHp(const BattleBlockSolt& block) {
  return FieldOr(GetBlockFilled(block), &BattleHero::hp, 0);
}

std::optional<BattleBlockSolt> Selector::SelectSingle(Field allBlocks, const BattleBlockSolt& sourceBlock, int rule) {
  const bool wantsFriend = GetFightCampSelectRule(rule) == FightCampSelectRule::MyCamp;
  const Blocks candidates = All(allBlocks, [&](const BattleBlockSolt& block) {
    return (block.camp == sourceBlock.camp) == wantsFriend && FieldOr(GetBlockFilled(block), &BattleHero::isAlive, false);
  });
  if (candidates.empty()) return {};
  const TableSelectRuleSingleEnum pick{rule};
  if (pick == TableSelectRuleSingleEnum::RandomOne || pick == TableSelectRuleSingleEnum::RandomOne_Self)
    return candidates[Random::Int(0, std::ssize(candidates))];
  return std::ranges::min(candidates, {}, [&](const auto& block) { return RankOfBlock(block, sourceBlock, pick); });
}

std::optional<Selector::Blocks> Selector::SelectMuti(Field allBlocks, const BattleBlockSolt& baseBlock, int rule) {
  const AreaShape* shape = Find(areaShapes, &AreaShape::rule, Area{rule});
  if (!shape) return {};
  const Blocks covered = All(allBlocks, [&](const BattleBlockSolt& block) {
    return block.camp == baseBlock.camp && shape->covers(block.col - baseBlock.col, block.row - baseBlock.row);
  });
  Blocks area = covered;
  for (const BattleBlockSolt& block : covered) {
    for (int step = 1; step <= shape->depth; ++step) {
      if (const auto* behind = GetBlock(allBlocks, block.row, block.col + step, block.camp)) area.push_back(*behind);
    }
  }
  if (shape->base != AreaShape::InOrder) area.insert(shape->base == AreaShape::First ? area.begin() : area.end(), baseBlock);
  return area;
}
