/*
 * Sorts an object by its dynamic type and hands the matching panels their values as argument
 * structs. A ship's head that already hangs under the anchor is updated in place, while the boss
 * and resource panels go through OpenUI at each refresh. An object that fits none of the cases
 * gets nothing.
 */
#include "scene/views/ModeHeads.h"

#include "features/bounty/captains/BountyBossHeads.h"
#include "features/open_sea/heads/KraHeads.h"
#include "scene/objects/KraShip.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Resource.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableBountyHuntBoss.h"

static void RefreshShipHead(const KraShipObj& ship, Node& anchor) {
  auto& panels = SceneUIManager::Instance();
  const bool isPlayer = ship.ObjType == SceneObjectType::KraPlayer;
  const std::string name = isPlayer ? "KraPlayerHead" : "KraMonsterHead";
  if (auto* head = dynamic_cast<KraPlayerHead*>(panels.FindSceneUI(anchor, name))) {
    head->UpdateHp(ship.actorInfo.hp);
    head->UpdataName(ship.ObjName);
  } else if (!isPlayer || !ship.isDead()) {
    // Reached only while no head hangs there yet. A player's ship that is already dead gets none,
    // any other ship gets one even when dead.
    panels.OpenUI(&anchor, false, name, KraActorHeadParam{ship.actorInfo.hp, 0, ship.ObjName});
  }
}

static void RefreshBossHeads(const Monster& boss, Node& anchor) {
  const auto* row = tableBountyHuntBossDao.GetById(boss.bossId);
  if (!row) return;
  auto& panels = SceneUIManager::Instance();
  panels.OpenUI(&anchor, true, "BountyBossHp", BountyBossHpArgs{std::string(row->headIcon), boss.Hp, boss.bossId});
  panels.OpenUI(&anchor, true, "BountyBossDamageDetails",
                BountyBossDamageDetailsArgs{boss.bossId, boss.ObjName, boss.Level});
}

void RefreshModeHeads(GameObj& object, Node& anchor) {
  if (const auto* ship = dynamic_cast<KraShipObj*>(&object)) RefreshShipHead(*ship, anchor);
  const auto* monster = dynamic_cast<Monster*>(&object);
  if (monster && monster->MsType == msg::MonsterType::BOUNTY_HUNT_BOSS) RefreshBossHeads(*monster, anchor);
  auto* find = dynamic_cast<Resource*>(&object);
  // A find that belongs to a task collection carries no panel.
  if (find && find->IsOfTheSea() && !find->TaskCollection) {
    SceneUIManager::Instance().OpenUI(&anchor, true, "KraResourceHead", Handle<Resource>(find));
  }
}
