/*
 * Represents a ship on the field and passes its moves, shots and hits on to a renderer while one
 * is connected. Without a renderer, moves and shots do nothing, and the callback given to AutoPath
 * is dropped uncalled.
 */
#include "features/auto_chess/field/ShipUnit.h"

#include "base/Find.h"
#include "base/Log.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/PlayerEntity.h"
#include "features/auto_chess/views/ShipRenderer.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "tables/TableShip.h"

ShipUnit::ShipUnit(int shipId, const Vec3& position, PlayerEntity& player)
    : shipId(shipId), position(position), player(player) {}

int ShipUnit::ShipModelId() const {
  if (const auto* ship = tableShipDao.GetById(shipId)) return ship->modelId;
  Log::Error("船ID：{}不存在！", shipId);
  // An unknown ship borrows the model of the default one, and the result is 0 if that is missing
  // too.
  return FieldOr(tableShipDao.GetById(TableConfig::autochessDefaultShip), &TableShip::modelId, 0);
}

// False also when the player is gone or nobody is watched.
bool ShipUnit::IsLeft() const {
  const auto& watched = AutoChessManager::Ins().cacheData.curPlayerData;
  return player && watched && player->playerGuid == watched->guid;
}

void ShipUnit::FireTheHole(ShipUnit* target, CommonAnimCurve* cure) {
  if (shipRenderer) shipRenderer->FireTarget(cure, target);
}

void ShipUnit::AutoPath(CommonAnimCurve* aniCurve, Callback<void()> onAutoPathEnd) {
  if (shipRenderer) shipRenderer->AutoPath(aniCurve, std::move(onAutoPathEnd));
}

void ShipUnit::OnHit(const HitData& hit) {
  if (shipRenderer) shipRenderer->OnHit(hit);
  // Raised without a renderer too, since the shown health must follow the hit either way.
  EventManager::TriggerEvent(CommonEvent::ON_Refresh_Cache_HP);
}

void ShipUnit::ConnectRenderer(ShipRenderer* renderer) {
  if (!renderer) return Log::Error("ShipUnit connect renderer failed.RD is null.");
  // The former renderer must hear OnDisconnect before its handle is overwritten.
  DisconnectRenderer();
  shipRenderer = renderer;
  renderer->OnConnect(this);
}

void ShipUnit::DisconnectRenderer() {
  if (shipRenderer) shipRenderer->OnDisconnect();
  shipRenderer = nullptr;
}

std::string ShipUnit::ToString() const { return fmt::format("ShipUnit_{}", shipId); }
