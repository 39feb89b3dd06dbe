/*
 * Fills and clears the treasure map and turns taps into courses for the player's ship. Init builds
 * the units from what SeaTreasureCtrl holds at that moment, so its data must be there first. Click
 * gives the tap to an entity, or else takes the point on the water as targetPos, which MarkTarget
 * shows and SailToTarget passes to the ship. Uninit drops it all, after which Init can build anew.
 */
#include "features/sea_treasure/map/SeaTreasureManager.h"

#include "engine/space/Cast.h"
#include "features/sea_treasure/SeaTreasureCamera.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/cameras/CameraTools.h"
#include "scene/navigation/PathUtil.h"
#include "startup/GameMain.h"
#include "tables/Positions.h"
#include "tables/TableSceneClient.h"
#include "ui/GlobalLazyMessageManager.h"

int SeaTreasureManager::MapID() {
  const auto rows = tableSceneClientDao.GetByOneIndex(SceneName);
  return rows.empty() ? 0 : rows.front()->id;
}

void SeaTreasureManager::Init() {
  if (!std::exchange(inited, true)) CreateObjects();
}

void SeaTreasureManager::Uninit() {
  if (!std::exchange(inited, false)) return;
  STUnitManager::Instance().ClearUnit();
  CommonEffectManager::Instance().Clear();
  targetEffect = nullptr;
  // These maps hold only handles. The chests, ships and clouds were made under the actor root and
  // go with it below.
  boxEntitys.clear();
  mistyCloud.clear();
  if (_actorRoot) DestroyNow(_actorRoot);
}

Node& SeaTreasureManager::ActorRoot() {
  if (!_actorRoot) _actorRoot = MakeNode("STActorRoot", GameMain::Instance() ? &GameMain::Instance()->node : nullptr);
  return *_actorRoot;
}

void SeaTreasureManager::CreateObjects() {
  constexpr Vec3 searchBegins{-34, 0, -34};
  auto& units = STUnitManager::Instance();
  auto& game = SeaTreasureCtrl::Instance();
  // Three cases: a hunt brings its own ship and boxes; a search places only the ship, at the told
  // position or at the default; with neither, a single HAIDAO is set out at position 4.
  if (const auto map = game.hideAreaInfo) {
    units.CreatePObj(CommonMethod::GetPosition(map->position), map->hp, map->maxHp);
    for (const auto& box : map->boxs) units.CreateObj(*box);
    return;
  }
  const std::string place = game.IsSearch() ? std::string(game.areaInfo()->position) : "";
  units.CreatePObj(place.empty() ? searchBegins : CommonMethod::GetPosition(place), 100, 100);
  if (game.IsSearch()) return;  // the page shows what lies in the areas
  units.CreateObj({.boxType = msg::BoxType::HAIDAO, .positionId = 4, .hp = 100});
}

// What was tapped.

void SeaTreasureManager::Click(Vec2 screenPoint) {
  constexpr float reach = 500;
  constexpr int mask = 1 << layers::Default | 1 << layers::Models;
  const Camera* camera = CameraTools::Exists() ? CameraTools::Instance().GetCurrentCamera() : nullptr;
  if (!camera) return;
  std::optional<Vec3> onWater;
  // The first entity among the hits takes the tap and ends the search. Water is only remembered,
  // so an entity wins even if the plane comes earlier in the list.
  for (const RayHit& hit : CastAll(camera->ScreenToRay(screenPoint), reach, mask)) {
    if (auto* thing = hit.node->Get<UFEntityBase>()) {
      UFClickEvent click;
      return thing->HandleUFClickEvent(click);
    }
    if (hit.node->Name() == "ClickMeshPlane") onWater = hit.point;
  }
  if (onWater) SetPlayerPointTarget(*onWater);
}

void SeaTreasureManager::SetPlayerPointTarget(const Vec3& place) {
  auto& ground = PathUtil::Instance();
  // The height comes from the ground where it is known, else from the tapped point.
  targetPos = {place.x, ground.GetHeight(place).value_or(place.y), place.z};
  if (!ground.InWalkableArea(TInt3(targetPos))) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SeaTreasure_PositionTips");
  }
  MarkTarget(targetPos);
  if (SeaTreasureCtrl::Instance().IsSearch()) SailToTarget({});
}

// She stops a little before it, if there is water.
void SeaTreasureManager::SailBeside(const UFEntityBase& thing, Callback<void()> arrived) {
  const auto* player = STUnitManager::Instance().GetPlayerUnit();
  if (!player) return;
  const float berth = SeaTreasureCtrl::Instance().IsSearch() ? 3 : 2;  // in the hunt chests are hauled from nearby
  // A point `berth` away from the thing, on the side the ship comes from: with the thing at (0, 0,
  // 0), the ship at (10, 0, 0) and a berth of 3 it is (3, 0, 0). If that is not walkable, the
  // thing's own place is the goal.
  const Vec3 there = thing.node.Position(), before = there + Normalize(player->Position() - there) * berth;
  targetPos = PathUtil::Instance().InWalkableArea(TInt3(before)) ? before : there;
  MarkTarget(targetPos);
  SailToTarget(std::move(arrived));
}

void SeaTreasureManager::MarkTarget(const Vec3& place) {
  constexpr CommonEffectResId marker{5121};
  // A marker still playing is moved and not started again. Its node may not exist yet; the
  // callback below reads targetPos when it runs, not a copy of `place`, and so puts the marker at
  // the latest goal.
  if (targetEffect && !targetEffect->IsOver()) {
    if (Node* shown = targetEffect->GetResObj()) shown->SetPosition(place);
    return;
  }
  targetEffect = CommonEffectManager::Instance().PlayEffectImmediate(
      marker, &ActorRoot(), [this](Node* shown) { shown->SetPosition(targetPos); });
}

void SeaTreasureManager::SailToTarget(Callback<void()> arrived) {
  // Ties the camera to the ship again, in case a drag has moved it away.
  FollowPlayer();
  if (auto* player = STUnitManager::Instance().GetPlayerUnit()) player->SailTo(targetPos, std::move(arrived));
}

void SeaTreasureManager::FollowPlayer() {
  const auto* player = STUnitManager::Instance().GetPlayerUnit();
  Node* rig = CameraTools::Instance().GetCurrentCameraObj();
  auto* camera = rig ? rig->Get<SeaTreasureCamera>() : nullptr;
  if (player && camera) camera->SetSTCameraState(true, player->behaviourUnit->_actorRoot);
}
