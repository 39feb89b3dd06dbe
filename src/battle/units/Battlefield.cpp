/*
 * Gives units a short way to the battle around them. It is looked up anew at each call and not
 * kept, so a change of battle is noticed at once. Without one, units and panel are none and the
 * map is 0.
 */
#include "battle/units/Battlefield.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "tables/Positions.h"

namespace Battlefield {
Node& Centre() { return BattleViewManager::Instance().node; }

LoadEventManager& Loads() {
  static LoadEventManager ofNoBattle;  // which loads nothing
  const auto& loads = BattleViewManager::Instance().loadEventManager;
  // Always returns a manager, so code that loads or releases outside of a battle needs no check.
  return loads ? *loads : ofNoBattle;
}

BattleUnitManager* Units() { return CurrentBattle() ? CurrentBattle()->unitManager.get() : nullptr; }

BattlePanel* Panel() { return CurrentBattle() ? CurrentBattle()->Panel() : nullptr; }

BattleHero* Unit(const _SingleHero& who) { return Units() ? Units()->GetBattleHero(who.uid, who.camp) : nullptr; }

BattleHero* Unit(int64_t uid) { return Units() ? Units()->GetBattleHero(uid) : nullptr; }

int MapId() { return CurrentBattle() ? CurrentBattle()->GetFightMapId() : 0; }

bool IsBoard() { return BattleManager::Instance().IsAutoChessFight() || BattleManager::Instance().IsWarChessFight(); }

void Put(Node& node, Node& parent, Vec3 position, Vec3 euler, float scale) {
  // Reparenting is skipped if nothing changes. Position, rotation and scale are all overwritten
  // afterwards, so nothing remains of the node's former placing.
  if (node.Parent() != &parent) node.SetParent(&parent, Keep::Local);
  node.SetLocalPosition(position);
  node.SetLocalEuler(euler);
  node.SetLocalScale(Vec3::one * scale);
}

Vec3 VectorOf(std::string_view cell) { return cell.empty() ? Vec3() : CommonMethod::GetPosition(cell); }
}
