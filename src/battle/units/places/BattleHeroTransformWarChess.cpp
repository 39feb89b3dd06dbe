/*
 * Places a unit on the war chess board, where its current position counts as its default one until
 * it fights a duel. Each answer first asks DuelOf, and in a duel the arena's two points take over.
 */
#include "battle/units/places/BattleHeroTransformWarChess.h"

#include "battle/flow/BattleViewCtrlWarChess.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/WarChessModel.h"

namespace {
// Null unless a war chess battle runs, its move is a duel and this unit is in it. The data belongs
// to the battle's model and changes with its next move, so ask again instead of keeping the
// pointer.
const WarChessModel::WarChessSinglePkData* DuelOf(const BattleHero& hero) {
  const auto* battle = dynamic_cast<const BattleViewCtrlWarChess*>(CurrentBattle());
  const bool fights = battle && battle->warChessModel.IsSinglePK() && battle->warChessModel.IsSinglePKHero(&hero);
  return fights ? &battle->warChessModel.warChessSinglePkData : nullptr;
}
}

bool BattleHeroTransformWarChess::IsWCSinglePkHero(const BattleHero& hero) { return DuelOf(hero); }

void BattleHeroTransformWarChess::ResetPosition() {
  Node& field = Battlefield::Centre();
  battleHero.node.SetParent(&field);
  const auto* duel = DuelOf(battleHero);
  // Outside a duel only the parent is set here.
  if (!duel) return;
  battleHero.node.SetLocalPosition(duel->PosOf(battleHero.camp));
  // The duel's points are local to the field, while LookAt is given a world point, hence ToWorld.
  battleHero.node.LookAt(field.ToWorld(duel->PosOf(CommonMethod::GetOppoCamp(battleHero.camp))));
}

Vec3 BattleHeroTransformWarChess::GetDefaultStandPosition() const {
  const auto* duel = DuelOf(battleHero);
  return duel ? duel->PosOf(battleHero.camp) : battleHero.node.LocalPosition();
}

Vec3 BattleHeroTransformWarChess::GetDefaultStandEuler() const { return battleHero.node.LocalEuler(); }

Vec3 BattleHeroTransformWarChess::ParseStandPos(const FightSkillExport* curExport,
                                                const BattleHeroSkill& curSkill) const {
  const BattleHero* target = MainTargetOf(curExport);
  // Both have to be duellists; otherwise the unit casts from its default place.
  if (!target || !DuelOf(battleHero) || !DuelOf(*target)) return GetDefaultStandPosition();
  return BattleHeroSkill::SelectCastPositionCommon(battleHero, *target, curSkill.skillAttackStandType,
                                                   curSkill.skillAttackStandFixValue);
}
