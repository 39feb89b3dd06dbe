/*
 * Takes in a war chess move and decides whether it is shown as a duel. SetData first assumes a
 * normal move, then checks the conditions, stores the two units and looks for an arena, and only a
 * found arena makes it a duel. The duellists of an earlier duel stay in the list during normal
 * moves, so ask IsSinglePK before IsSinglePKHero.
 */
#include "battle/units/places/WarChessModel.h"

#include "battle/BattleManager.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "protocol/battle.h"
#include "protocol/war_chess.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableWarChessSinglePKBlo.h"

void WarChessModel::SetData(const msg::SCWarChessOperateChess& move, int mapId, Vec3 targetPos) {
  skillTargetPos = targetPos;
  skillId = move.skillId;
  // Set before any early return, so that a former duel does not carry over.
  battleType = WCBattleType::Normal;
  if (!IsNeedSwitchSinglePK(move)) return;
  auto& duellists = warChessSinglePkData.singlePKHeros;
  duellists.clear();
  // Both units were found by the check above, which SetSinglePKPos relies on when it reads their
  // nodes.
  for (const auto& hero : move.battleHeros) duellists.emplace_back(Battlefield::Unit(hero->uid));
  if (SetSinglePKPos(mapId)) battleType = WCBattleType::SinglePK;
}

bool WarChessModel::IsNeedSwitchSinglePK(const msg::SCWarChessOperateChess& move) {
  if (BattleManager::GetSkipWarChessSinglePkCamera() > 0 || !IsSingleSkill(move.skillId)) return false;
  const auto& named = move.battleHeros;
  if (named.size() != 2 || !named[0] || !named[1]) return false;
  const BattleHero *first = Battlefield::Unit(named[0]->uid), *second = Battlefield::Unit(named[1]->uid);
  const auto [lowCamp, highCamp] = std::minmax(named[0]->camp, named[1]->camp);
  // The camps have to be 0 and 1, in either order, and two units that are both IsOwnSelf do not
  // duel.
  return first && second && lowCamp == 0 && highCamp == 1 && !(first->IsOwnSelf() && second->IsOwnSelf());
}

bool WarChessModel::IsSingleSkill(int skillId) {
  const auto* skill = TableHeroSkillBlo::GetTableSkill(skillId);
  const auto* look = skill ? TableSailorBlo::GetTableSailorSkill(skill->SailorSkillId) : nullptr;
  // An unknown skill, or one without a look, is not single.
  return look && look->SelectRuleMuti == 0;
}

bool WarChessModel::SetSinglePKPos(int mapId) {
  const auto arenas = TableWarChessSinglePKBlo::GetWCSinglePKByMapId(mapId);
  // Also keeps the search for the nearest from running on an empty list.
  if (arenas.empty()) return false;
  auto& duel = warChessSinglePkData;
  // Arenas are compared by their middles: for units at x 2 and 6 the point is 4, so an arena
  // around 5 wins over one around 9.
  const Vec3 between = (duel.singlePKHeros[0]->node.Position() + duel.singlePKHeros[1]->node.Position()) / 2;
  const auto* nearest = std::ranges::min(arenas, {}, [&](const TableWarChessSinglePK* arena) {
    return Distance(between, (Battlefield::VectorOf(arena->leftPos) + Battlefield::VectorOf(arena->rightPos)) / 2);
  });
  duel.singlePKLeftPos = Battlefield::VectorOf(nearest->leftPos);
  duel.singlePKRightPos = Battlefield::VectorOf(nearest->rightPos);
  return true;
}

bool WarChessModel::IsSinglePKHero(const BattleHero* hero) const {
  return std::ranges::any_of(warChessSinglePkData.singlePKHeros, [&](const BattleHero* one) { return one == hero; });
}

BattleHero* WarChessModel::GetSinglePkHeroByCamp(FightCampEnum camp) const {
  for (BattleHero* hero : warChessSinglePkData.singlePKHeros) {
    // An entry may be null, so it is tested before its camp is read.
    if (hero && hero->camp == camp) return hero;
  }
  return nullptr;
}
