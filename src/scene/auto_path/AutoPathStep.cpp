#include "scene/auto_path/AutoPathStep.h"

#include "data/player/SceneInfoData.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathData.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/auto_path/AutoPathTargetResolver.h"
#include "scene/objects/GameObjManager.h"

using StepCause = AutoPathResultCause;

std::optional<ScenePosition> AutoPathStep::DestinationOf(AutoPathTarget& goal) const {
  const auto* resolver = trips.GetResolver(goal.type);
  auto destination = resolver ? resolver->TryResolveDestination(goal) : std::nullopt;
  if (destination && goal.lineId >= 1) destination->lineId = goal.lineId;
  return destination;
}

AutoPathResult AutoPathStep::Go() const {
  if (!target) return Failed(StepCause::InvalidArgument);
  if (!trips.GetResolver(target->type)) return Failed(StepCause::InternalError);
  const auto destination = DestinationOf(*target);
  if (!destination) return Failed(StepCause::DestinationResolveFail);
  const bool namesLine = destination->lineId >= 1;
  if (namesLine && Data<SceneInfoData>().IsCrossServerLineId(destination->sceneId, destination->lineId)) {
    return Failed(StepCause::CrossServer);
  }

  const ScenePosition player = AutoPathHelper::GetPlayerCurrentScenePosition();
  if (player.sceneId != destination->sceneId) return FollowRoute(player, *destination);
  if (namesLine && destination->lineId != player.lineId) return Teleport();
  if (!trips.IsAutoPathablePoint(player.position, destination->position)) return FollowRoute(player, *destination);

  const AutoPathResult direct = Direct(*destination);
  if (GroundDistance(player.position, destination->position) >= AutoPathConsts::MinDistanceToUseAutoPath) {
    return Walk(direct);
  }
  onEnd(direct);
  return direct;
}

AutoPathResult AutoPathStep::FollowRoute(const ScenePosition& player, const ScenePosition& destination) const {
  const int from = trips.GetNearestAutoPathableSceneAreaId(player.sceneId, player.position);
  if (from == AutoPathConsts::InvalidTableId) return Failed(StepCause::FindPathFail);
  const auto to = trips.GetResolver(target->type)->TryResolveNearestSceneAreaId(*target);
  if (!to) return Failed(StepCause::FindPathFail);

  FindPathResult route = trips.FindPathForSceneArea(from, *to);
  if (!route.success && rule.fallbackToSceneDefaultPos) {
    const auto* defaultArea = TableSceneBlo::GetDefaultSceneAreaOfScene(destination.sceneId);
    if (defaultArea) route = trips.FindPathForSceneArea(from, defaultArea->id);
  }
  const int tpCount = route.success ? static_cast<int>(route.Path.size()) - 2 : -1;
  if (tpCount == 0) return Walk(Direct(destination));  // the tables say so, though the mesh does not

  if (player.sceneId != destination.sceneId &&
      trips.CheckTeleportationAvailability(rule, destination.sceneId, tpCount)) {
    if (const AutoPathResult result = Teleport(); result.type != AutoPathResultType::Fail) return result;
  }
  return route.success ? ProceedTo(route.Path[1], player.sceneId, destination.sceneId) : Failed(StepCause::None);
}

AutoPathResult AutoPathStep::ProceedTo(const AutoPathManager::Target& point, int fromSceneId, int toSceneId) const {
  const auto place = DestinationOf(*point);
  if (!place) return Failed(StepCause::DestinationResolveFail);
  if (place->sceneId != fromSceneId) return Failed(StepCause::InternalError);
  const int cause = StepCause::CrossNavGroup | (fromSceneId != toSceneId ? StepCause::CrossScene : StepCause::None);
  return Walk({AutoPathResultType::Proceeding, target, point, rule, place, cause});
}

AutoPathResult AutoPathStep::Direct(const ScenePosition& destination) const {
  return {.type = AutoPathResultType::Direct, .target = target, .rule = rule, .destination = destination};
}

AutoPathResult AutoPathStep::Walk(const AutoPathResult& result) const {
  const auto telling = [&](AutoPathResult end) { return [onEnd = onEnd, end = std::move(end)] { onEnd(end); }; };
  AutoPathResult noWay = Failed(StepCause::DestinationNotOnNavMesh);
  noWay.target = target;
  if (GameObj* player = GameObjManager::GetHostPlayer()) {
    player->AutoPathTo(TInt3(result.destination->position), telling(result), telling(std::move(noWay)));
  }
  return result;
}

AutoPathResult AutoPathStep::Teleport() const {
  const GameObj* host = GameObjManager::GetHostPlayer();
  if (host && host->InState(MoveState_Move)) return Failed(StepCause::InvalidOperation);
  if (!target) return Failed(StepCause::InvalidArgument);
  const auto destination = DestinationOf(*target);
  if (!destination) return Failed(StepCause::DestinationResolveFail);
  if (!trips.CheckTeleportationAvailability(rule, destination->sceneId, -1)) {
    return Failed(StepCause::ConditionCheckFail);
  }

  const ScenePosition player = AutoPathHelper::GetPlayerCurrentScenePosition();
  const bool changesLine = player.lineId != destination->lineId && std::min(player.lineId, destination->lineId) >= 1;
  const int cause = player.sceneId != destination->sceneId ? StepCause::CrossScene
                    : changesLine                          ? StepCause::CrossLine
                                                           : StepCause::None;
  GameObjManager::HostPlayerStopMovement();
  const auto* scene = TableSceneBlo::GetTableScene(destination->sceneId);
  if (!scene) return Failed(StepCause::SceneNotFound);
  if (rule.teleportPrecision > AutoPathTeleportPrecision::Scene) return Failed(StepCause::InternalError);
  AutoPathManager::TransferToScene(*scene, destination->lineId);
  return {AutoPathResultType::Teleport, target, nullptr, rule, destination, cause};
}
