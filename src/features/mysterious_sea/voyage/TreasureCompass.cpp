/*
 * Turns a treasure's place into the angle of an arrow on whatever the player steers, and asks the
 * server to open the treasure once they are near. TreasureInfo switches it all: while it is none,
 * StartCompass and UpdateCompass do nothing. CompassDirection and IsSameScene read it unchecked,
 * so their callers test it first.
 */
#include "features/mysterious_sea/voyage/TreasureCompass.h"

#include "network/Talk.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameShipObjManger.h"
#include "scene/PointTool.h"
#include "scene/SceneManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

float AngleOnGround(Vec3 from, Vec3 to) {
  from.y = to.y = 0;
  return Angle(from, to);
}

bool IsOnVoyage() {
  return IfInSea() || SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_MSEAISLAND;
}

bool IfInSea() { return SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_MSEA; }

Player* Explorer() {
  return IfInSea() ? GameShipObjManger::Instance().PlayerShip.Get() : GamePlayerManager::Instance().PlayerObj;
}

bool TreasureCompass::IsSameScene() const {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene && scene->SceneID == TreasureInfo->sceneId;
}

// Ashore on another island it counts where that island lies.
Vec3 TreasureCompass::CompassDirection() const {
  const bool isHere = !IfInSea() && IsSameScene();
  const auto goal = PointTool::Checked(isHere ? TreasureInfo->pos : TreasureInfo->islandPos);
  const Player* explorer = Explorer();
  if (!goal || !explorer) return {};
  const Vec3 way = *goal - (IfInSea() || isHere ? explorer->Position() : CurrentIslandPos);
  // Measured from the negative x axis, with the side taken from z: a way of (0, 0, 1) gives 90,
  // one of (0, 0, -1) gives -90.
  const float turn = AngleOnGround({-1, 0, 0}, way);
  return {0, way.z > 0 ? turn : -turn, 0};
}

void TreasureCompass::StartCompass() {
  Player* explorer = Explorer();
  if (TreasureInfo && explorer) explorer->LoadTreasureArrow(CompassDirection());
}

void TreasureCompass::UpdateCompass() {
  constexpr float discoverTreasure = 5;
  Player* explorer = TreasureInfo ? Explorer() : nullptr;
  if (!explorer) return;
  if (explorer->treasureArrow) {
    explorer->treasureArrow->UpdateTreasureArrow(CompassDirection());
  } else {
    StartCompass();
  }
  const auto place = PointTool::Checked(TreasureInfo->pos);
  // At sea the treasure is not opened, however near; ashore a distance of exactly 5 is near
  // enough.
  if (IfInSea() || !IsSameScene() || !place || explorer->GroundDistanceTo(*place) > discoverTreasure) return;
  Tip(T("MysteriousSea_OpenTreasure"));
  Tell(msg::CSMSeaOpenTreasureMap{});
  // Clearing TreasureInfo here keeps the next update from sending the request again.
  EndCompass();
}

void TreasureCompass::EndCompass() {
  TreasureInfo = nullptr;
  if (Player* explorer = Explorer()) explorer->UnLoadTreasureArrow();
}
