/*
 * Keeps one wake per ship id and tells how far its loading has come. An entry is made by the load
 * call, its status is then polled, and a node can be spawned once that says Loaded.
 */
#include "features/ships/yard/ShipParticleManager.h"

#include "assets/AssetManager.h"
#include "queries/TableShipBlo.h"
#include "tables/Positions.h"

using enum ShipParticleLoadStatus;

std::string ShipParticleManager::GetParticeAssetPath(int shipId) {
  const auto* row = TableShipBlo::GetTableShipParticle(shipId);
  return row && !row->particle.empty() ? fmt::format("Particles/{}", row->particle) : "";
}

Vec3 ShipParticleManager::GetParticeOffect(int shipId) {
  const auto* row = TableShipBlo::GetTableShipParticle(shipId);
  return row ? CommonMethod::GetPosition(row->offect) : Vec3();
}

void ShipParticleManager::LoadShipParticleRes(int shipId) {
  if (resDict.contains(shipId)) return;
  // A ship without a wake gets an entry too, with an empty path, and her status stays None.
  Wake& wake = resDict[shipId];
  wake.path = GetParticeAssetPath(shipId);
  wake.isRefused = !wake.path.empty() && !wake.asset.Request(wake.path);
}

ShipParticleLoadStatus ShipParticleManager::GetShipParticleLoadStatus(int shipId) const {
  const auto wake = resDict.find(shipId);
  if (wake == resDict.end() || wake->second.path.empty()) return None;
  if (wake->second.isRefused) return Error;
  if (!wake->second.asset.IsLoaded()) return Loading;
  // A finished request may still have brought no template, so that is looked up before Loaded is
  // reported.
  return AssetManager::Instance().GetAsset<Template>(wake->second.path) ? Loaded : Error;
}

Node* ShipParticleManager::GetShipParticeRes(int shipId) {
  return GetShipParticleLoadStatus(shipId) == Loaded ? resDict[shipId].asset.Spawn() : nullptr;
}
