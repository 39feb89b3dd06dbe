/*
 * Hangs extras on a player's ship: an arrow spawned under its node, the Spindrift component and,
 * for the host player alone, a link to the sea, which gets the node once the model is loaded and
 * the heading on every update.
 */
#include "scene/objects/ShipObj.h"

#include "assets/AssetPrefixes.h"
#include "render/ocean/SeaManager.h"
#include "render/ocean/Spindrift.h"
#include "ui/widgets/Spawn.h"

TreasureArrow::TreasureArrow(Node& ship, const Vec3& angle)
    : view(Spawn(std::string(AssetPrefixes::IN_BUNDLE_RES_PREFIX) + "Prefab/TreasureArrow", ship)) {
  if (view) view->SetLocalPosition({5, 0, 8});
  UpdateTreasureArrow(angle);
}

TreasureArrow::~TreasureArrow() { Destroy(view); }

void TreasureArrow::UpdateTreasureArrow(const Vec3& angle) {
  if (view) view->SetEuler(angle);
}

// A second call keeps the first arrow and ignores the new angle.
void ShipObj::LoadTreasureArrow(const Vec3& angle) {
  if (!treasureArrow) treasureArrow = std::make_shared<TreasureArrow>(Root(), angle);
}

void ShipObj::OnModelLoaded(Node& loaded) {
  Player::OnModelLoaded(loaded);
  Root().GetOrAdd<Spindrift>();
  if (auto* sea = IsHostPlayer() ? SeaManager::Instance() : nullptr) sea->SetPlayer(&Root());
}

void ShipObj::Update(float seconds) {
  Player::Update(seconds);
  if (auto* sea = IsHostPlayer() ? SeaManager::Instance() : nullptr) sea->SetLogicDirection(Direction());
}
