#include "scene/auto_path/PlayerStateController.h"

#include "features/open_sea/KraPlayerData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "protocol/system.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/auto_path/TaskTrips.h"
#include "scene/Events.h"
#include "scene/objects/GameTpManager.h"
#include "scene/objects/KraShip.h"
#include "scene/objects/Player.h"
#include "tables/TableConfig.h"
#include "tables/TableSceneTransformPoint.h"

namespace {
bool StaysInScene(const TransferPoint& point) { return point.row->targetSceneId == point.row->sceneId; }

// None where it is out of sight, or has no row.
TransferPoint* NextPointOf(const AutoPathResult& proceeding) {
  const int transferId = dynamic_cast<const AutoPathTarget_TransferPoint&>(*proceeding.subTarget).transferId;
  TransferPoint* point = GameTpManager::Instance().FindByTransferId(transferId);
  return point && point->row ? point : nullptr;
}

template <class Obj>
bool IsProtected(const GameObj* host) {
  const auto* object = dynamic_cast<const Obj*>(host);
  return object && object->InvincibleTime >= 0;
}
}

void PlayerStateController::AddTo(GameObj& host) {
  if (host.ObjType == SceneObjectType::Ship) return;  // that of the mysterious sea makes no trips
  if (host.ObjType == SceneObjectType::KraPlayer) {
    host.Root().Add<KraPlayerStateController>();
  } else {
    host.Root().Add<PlayerStateController>();
  }
  host.Root().Add<TaskTrips>();
}

void PlayerStateController::OnCreate() {
  AutoPathManager::Instance().HasDelayEnded();  // in a new scene the entry sets the player off
  On(CommonEvent::On_SceneEntered, &PlayerStateController::OnSceneEntered);
  On(CommonEvent::On_PlayerAutoPathTargetChanged, &PlayerStateController::OnTargetChanged);
  On(CommonEvent::On_PlayerTransfered, &PlayerStateController::OnTransferred);
  On([this](const msg::ErrorMessage& refusal) {  // or the trip would go on in the next scene, however one came there
    constexpr int32_t doors[] = {msg::SCTransferScene::Id, msg::SCTransferLine::Id, msg::SCTransferPoint::Id};
    if (Host() && std::ranges::count(doors, refusal.opcode) > 0)
      AutoPathManager::Instance().SetPlayerAutoPathTargetFailed();
  });
}

void PlayerStateController::OnFrame() {
  if (AutoPathManager::Instance().HasDelayEnded()) Step();
}

GameObj* PlayerStateController::Host() const {
  GameObj* host = GameObjManager::GetHostPlayer();
  return host && &host->Root() == &node ? host : nullptr;
}

void PlayerStateController::OnSceneEntered() {
  retries = 0;
  StepAfter(1.5f);
}

void PlayerStateController::OnTargetChanged() {
  retries = 0;
  Step();
}

void PlayerStateController::OnTransferred(int64_t pointGuid) {
  const TransferPoint* point = GameTpManager::Instance().FindObject(pointGuid);
  if (point && point->row && StaysInScene(*point)) StepAfter(0.5f);
}

void PlayerStateController::StepAfter(float seconds) {
  CancelCalls();
  CallLater(seconds, {this, &PlayerStateController::Step});
}

void PlayerStateController::Step() {
  CancelCalls();
  waitsForWalk = false;
  auto& trips = AutoPathManager::Instance();
  const auto target = trips.CurrentAutoPathTarget();
  if (!target || !Host() || trips.IsDelayed()) return;
  // No walk begins in the air, or in the ice.
  if (Host()->InState(MoveState_TransferJumpMove | PostureState_Freeze)) return StepAfter(0.1f);
  const AutoPathResult result = trips.PlayerAutoGotoTargetSingleStep(
      target, {this, &PlayerStateController::OnWalkEnded}, trips.CurrentAutoPathRule());
  if (trips.CurrentAutoPathTarget() != target) return;  // it has ended within the step
  waitsForWalk = result.type == AutoPathResultType::Direct || result.type == AutoPathResultType::Proceeding;
  if (result.type == AutoPathResultType::Fail) trips.SetPlayerAutoPathTargetFailed();
  if (result.type != AutoPathResultType::Proceeding) return;
  trips.SetPlayerAutoPathSubTarget(result.subTarget);
  // Who stands on it already, as after coming the other way, will never step on it.
  TransferPoint* point = NextPointOf(result);
  if (point && StaysInScene(*point) && Host() && point->Contains(*Host())) point->OnPlayerEnter();
}

void PlayerStateController::OnWalkEnded(const AutoPathResult& result) {
  auto& trips = AutoPathManager::Instance();
  if (!Host()) return;
  if (result.target != trips.CurrentAutoPathTarget()) {
    // The walk of an earlier trip has gone on, as this trip's would have ended at much the same place.
    if (waitsForWalk) StepAfter(0);
  } else if (result.type == AutoPathResultType::Fail) {
    trips.SetPlayerAutoPathTargetFailed();
  } else if (result.type == AutoPathResultType::Proceeding) {
    UseTransferPoint(result);
  } else if (HasReached(*result.target, *result.destination)) {
    trips.SetPlayerAutoPathTargetArrived(result);
  } else {
    Retry();
  }
}

// One within the scene acts by itself when it is stepped on.
void PlayerStateController::UseTransferPoint(const AutoPathResult& proceeding) {
  TransferPoint* point = NextPointOf(proceeding);
  if (!point) return AutoPathManager::Instance().SetPlayerAutoPathTargetFailed();
  if (!StaysInScene(*point) && point->Contains(*Host()) && !point->isBusy) point->OnPlayerEnter();
}

// Monsters walk away, resources are taken by others, and what was out of sight is still to be found.
bool PlayerStateController::HasReached(const AutoPathTarget& target, const ScenePosition& destination) const {
  const auto isNear = [&](int64_t guid) {
    const GameObj* object = GameObjManager::FindObjectScanAll(guid);
    return object &&
           Host()->GroundDistanceTo(object->Position()) <= destination.seekRadius + TableConfig::autoPathMinDistance;
  };
  if (const auto* monster = dynamic_cast<const AutoPathTarget_Monster*>(&target)) return isNear(monster->monsterGuid);
  if (const auto* spot = dynamic_cast<const AutoPathTarget_Resource*>(&target)) return isNear(spot->resourceGuid);
  const auto* generic = dynamic_cast<const AutoPathTarget_GenericGameObj*>(&target);
  return !generic || !generic->wasOutOfSight;
}

void PlayerStateController::Retry() {
  if (IsInvincible()) retries = 0;
  if (retries++ < TableConfig::autoPathMaxRetryCount) return StepAfter(TableConfig::autoPathRetryInterval);
  AutoPathManager::Instance().SetPlayerAutoPathTargetFailed();
}

bool PlayerStateController::IsInvincible() const { return IsProtected<Player>(Host()); }

void KraPlayerStateController::OnTargetChanged() {
  if (Host() && !KraPlayerData::Instance().HasFuel()) AutoPathManager::Instance().ClearPlayerAutoPath();
  PlayerStateController::OnTargetChanged();
}

bool KraPlayerStateController::IsInvincible() const { return IsProtected<KraPlayer>(Host()); }
