#include "scene/auto_path/AutoPathManager.h"

#include "data/player/PlayerData.h"
#include "data/player/SceneInfoData.h"
#include "features/home_land/HomeLandData.h"
#include "features/union/manor/UnionManor.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathData.h"
#include "scene/auto_path/AutoPathStep.h"
#include "scene/auto_path/AutoPathTargetResolver.h"
#include "scene/Events.h"
#include "scene/kinds/SceneSeaArea.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
// The only failure that the player is told of.
AutoPathResult HandleAutoPathResult(AutoPathResult result) {
  if (result.type == AutoPathResultType::Fail && result.cause & AutoPathResultCause::CrossServer) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("text_autopath_fail_cross_server");
  }
  return result;
}

bool IsRouteWorthATeleport(const AutoPathRule& rule, int tpCount) {
  switch (rule.teleportTpCondition) {
    case AutoPathTeleportTpCondition::None: return true;
    case AutoPathTeleportTpCondition::TransformPoint: return tpCount == -1 || tpCount > 0;
    case AutoPathTeleportTpCondition::MultipleTransformPoint:
      return tpCount == -1 || tpCount >= rule.minTpCountForTeleport;
  }
  return false;
}

bool MayTeleportInto(const AutoPathRule& rule, int sceneId) {
  if (rule.teleportSceneCondition == AutoPathTeleportSceneCondition::None) return true;
  if (rule.teleportSceneCondition != AutoPathTeleportSceneCondition::OnlyVisitedScene) return false;
  const auto* extra = TableSceneBlo::GetTableSceneExtra(sceneId);
  return (extra && !extra->checkVisited) || std::ranges::count(Data<SceneInfoData>().visitedSceneIds, sceneId) > 0;
}

bool IsOpenSea(const Vec3& position) {
  const auto* sea = dynamic_cast<const SceneSeaArea*>(SceneManager::Instance().currentScene.get());
  return !sea || !sea->IsPointInNavMesh(position);
}
}

AutoPathManager::AutoPathManager() = default;
AutoPathManager::~AutoPathManager() = default;

void AutoPathManager::Init() {
  if (!Inited()) autoPathData = std::make_unique<AutoPathData>();
}

void AutoPathManager::RebuildCache() {
  if (Inited()) autoPathData->RebuildCache();
}

void AutoPathManager::Reset() {
  if (Inited()) autoPathData->Reset();
  ClearPlayerAutoPath();
}

void AutoPathManager::UnInit() {
  autoPathData = nullptr;
  ClearPlayerAutoPath();
}

void AutoPathManager::SetPlayerAutoPathTarget(Target target, AutoPathCallback resultCallback,
                                              const AutoPathRule& rule) {
  Trip next{std::move(target), std::move(resultCallback), rule};  // first, since `rule` may be that of the old trip
  ClearPlayerAutoPathTarget();
  trip = std::move(next);
  ++tripsBegun;
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathTargetChanged);
}

void AutoPathManager::SetPlayerAutoPathSubTarget(Target subTarget) {
  trip.subTarget = std::move(subTarget);
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathSubTargetChanged);
}

void AutoPathManager::SetPlayerAutoPathTargetArrived(const AutoPathResult& result) {
  const int ending = tripsBegun;
  Guarded("the end of a trip", [&] { std::exchange(trip.resultCallback, {})(result); });
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathTargetResult, result);
  if (tripsBegun == ending) ClearPlayerAutoPathTarget();  // unless its end began the next trip
}

void AutoPathManager::SetPlayerAutoPathTargetFailed() {
  SetPlayerAutoPathTargetArrived({.type = AutoPathResultType::Fail, .target = trip.target, .rule = trip.rule});
}

void AutoPathManager::ClearPlayerAutoPathTarget() {
  ClearPlayerAutoPath();
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathTargetChanged);
}

void AutoPathManager::ClearPlayerAutoPath() { trip = {}; }

bool AutoPathManager::IsPlayerInAutoPathState() {
  const GameObj* player = GameObjManager::GetHostPlayer();
  return player && player->InState(MoveState_AutoPath);
}

AutoPathResult AutoPathManager::PlayerAutoGotoTargetSingleStep(Target target, const AutoPathCallback& onArrival,
                                                               const AutoPathRule& rule) {
  return HandleAutoPathResult(AutoPathStep(std::move(target), rule, onArrival).Go());
}

AutoPathResult AutoPathManager::PlayerTeleportToTarget(Target target, const AutoPathRule& rule) {
  return HandleAutoPathResult(AutoPathStep(std::move(target), rule, {}).Teleport());
}

const AutoPathTargetResolver* AutoPathManager::GetResolver(AutoPathTargetType type) const {
  return Inited() ? AutoPathTargetResolver::For(type) : nullptr;
}

FindPathResult AutoPathManager::FindPathForSceneArea(int srcSceneAreaId, int dstSceneAreaId) const {
  return Inited() ? autoPathData->FindPathForSceneArea(srcSceneAreaId, dstSceneAreaId) : FindPathResult();
}

bool AutoPathManager::IsAutoPathablePoint(const Vec3& srcPos, const Vec3& dstPos) {
  const PathUtil& ground = PathUtil::Instance();
  if (SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_KRA) {
    return IsOpenSea(dstPos) || ground.InWalkableArea(TInt3(dstPos));
  }
  const NavNode* from = ground.GetWalkableAreaAppropriate(TInt3(srcPos));
  const NavNode* to = from ? ground.GetWalkableArea(TInt3(dstPos)) : nullptr;
  return to && from->area == to->area;
}

int AutoPathManager::GetNearestAutoPathableSceneAreaId(int sceneId, const Vec3& pos) {
  int nearest = AutoPathConsts::InvalidTableId;
  const auto& scene = SceneManager::Instance().currentScene;
  if (!scene || scene->SceneID != sceneId) return nearest;
  float least = std::numeric_limits<float>::infinity();
  for (const auto* area : TableSceneBlo::GetTotalTableSceneArea()) {
    if (area->sceneId != sceneId || area->navGroupId <= 0) continue;
    const float distance = GroundDistance(pos, CenterOfArea(*area));
    if (distance >= least || !IsAutoPathablePoint(pos, CenterOfArea(*area))) continue;
    nearest = area->id;
    least = distance;
  }
  return nearest;
}

bool AutoPathManager::CheckTeleportationAvailability(const AutoPathRule& rule, int dstSceneId, int tpCount) {
  using enum msg::SceneMapTypeEnum;
  const auto here = SceneManager::CurrentSceneType();
  if (here == MAP_TYPE_KRA || here == MAP_TYPE_KRAISLAND) return false;
  return IsRouteWorthATeleport(rule, tpCount) && MayTeleportInto(rule, dstSceneId);
}

void AutoPathManager::TransferToScene(const TableScene& scene, int lineId) {
  switch (scene.type) {
    case msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND: return HomeLandData::Instance().OnPreEnterHomeLand(Me().playerId);
    case msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR: return UnionManor::EnterUnion();
    default: return SceneManager::TransferSceneWithBar(TransferType::Transfer_Scene, scene.id, lineId, true);
  }
}
