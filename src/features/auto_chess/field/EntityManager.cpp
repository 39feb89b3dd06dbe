/*
 * Builds the two sides of the field from the players' data and takes them down again. A
 * PlayerEntity is made first, then its pieces are put on the cells of their areas, and the watched
 * player also gets a ship. Units are made even when there is no FieldRootRenderer; they then
 * simply have no renderer connected.
 */
#include "features/auto_chess/field/EntityManager.h"

#include "base/EnumText.h"
#include "base/Log.h"
#include "features/auto_chess/ACPlayerData.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "queries/AutoChessBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableConfig.h"

namespace {
// A piece that the server puts beside the board is left out: nobody could see or touch it.
void PlaceAll(PlayerEntity& entity, const ACPlayerData::Heroes& heroes, GridType area) {
  for (const auto& [index, hero] : heroes) {
    // The cell comes from gridIndex; the key of the map is not used.
    if (GridUnit* grid = FieldMap::Ins().GetGridPos(area, hero.gridIndex)) {
      EntityManager::CreateHeroUnit(hero.chessId, entity, *grid);
    } else {
      Log::Error("<color=red>{}, {} ,{} 出生格子空 </color>", entity.playerGuid, text::NameOf(area), hero.gridIndex);
    }
  }
}
}

std::unique_ptr<PlayerEntity> EntityManager::CreatePlayerData(ACPlayerData& player) {
  auto entity = std::make_unique<PlayerEntity>(player);
  PlaceAll(*entity, player.herosFight, GridType::FightGrid);
  PlaceAll(*entity, player.herosWait, GridType::PreChooseGrid);
  PlaceAll(*entity, player.herosShop, GridType::ShopGrid);
  // The default is written back into the player's data, so later readers see the same ship. This
  // is why the player is not const here, unlike the enemy.
  if (player.shipId == 0) player.shipId = TableConfig::autochessDefaultShip;
  const auto* field = FieldRootRenderer::Ins();
  const auto* places = field ? field->SceneConfig() : nullptr;
  // Without a scene to ask, the ship is placed at the origin.
  entity->shipUnit = CreateShipUnit(player.shipId, places ? places->selfPos->Position() : Vec3(), *entity);
  return entity;
}

std::unique_ptr<PlayerEntity> EntityManager::CreateEnemyEntityPlayer(const ACPlayerData& enemy) {
  auto entity = std::make_unique<PlayerEntity>(enemy);
  PlaceAll(*entity, enemy.herosFight, GridType::EnemyGrid);
  return entity;
}

std::unique_ptr<ShipUnit> EntityManager::CreateShipUnit(int shipId, const Vec3& shipPos, PlayerEntity& player) {
  auto ship = std::make_unique<ShipUnit>(shipId, shipPos, player);
  if (auto* field = FieldRootRenderer::Ins()) ship->ConnectRenderer(field->GetShipRenderer());
  return ship;
}

HeroUnit& EntityManager::CreateHeroUnit(int chessId, PlayerEntity& entity, GridUnit& grid) {
  HeroUnit& hero = entity.AddHeroUnit(std::make_unique<HeroUnit>(chessId, entity));
  // The cell comes before the renderer, so the renderer is connected to a unit that already stands
  // somewhere. The entity owns the unit; the returned reference is good only as long as it stays
  // there.
  hero.EnterGrid(&grid);
  if (auto* field = FieldRootRenderer::Ins()) hero.ConnectRenderer(field->GetHeroUnitRenderer());
  return hero;
}

void EntityManager::Release() {
  DelateCurrentPlayer(true);
  DelateEnemyPlayer(true);
}

void EntityManager::Delate(std::unique_ptr<PlayerEntity>& player, bool delateShip) {
  // Leaving needs the entity alive, so it comes before the reset. An empty side is skipped, which
  // lets Release be called at any time.
  if (player) player->LeaveBattleField(delateShip);
  player.reset();
}

int EntityManager::GetChessStarNum(FightCampEnum camp, int pos) const {
  // Any camp other than Left is read as the enemy.
  const auto& player = camp == FightCampEnum::Left ? currentPlayer : enemyPlayer;
  const HeroUnit* hero = player ? player->GetHeroUnitByServerIndex(pos) : nullptr;
  return hero ? HowMany(AutoChessBlo::GetChessTable(hero->ChessId), &TableAutoChessHeroChess::star) : 0;
}
