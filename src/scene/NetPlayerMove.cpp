/*
 * Carries movement both ways between the objects of the scene and the server. The Send methods
 * report place, direction and time, and do nothing until the handlers are registered. Incoming
 * moves become walks of the object with that guid, or put it in place if it is too far off, and
 * those without a usable target point are skipped. The host player normally stays out of this and
 * is set right by OnSelfMove.
 */
#include "scene/NetPlayerMove.h"

#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "queries/TableSceneTransformTableBlo.h"
#include "scene/Events.h"
#include "scene/objects/GameTpManager.h"
#include "scene/PointTool.h"

using PointTool::Checked;
using PointTool::ToFPoint3;

namespace {
constexpr float farthestDrift = 2;  // from where the server has an object, before it is simply put there

// The client itself moves the player, but on the way to prison, and those who follow somebody.
GameObj* MovedByServer(int64_t guid) {
  // Null tells the handlers to leave the object alone. The host player gets through only in a
  // convoy state.
  GameObj* object = GameObjManager::FindObjectScanAll(guid);
  if (!object || object->InState(MoveState_Follow | MoveState_TransferJumpMove)) return nullptr;
  const bool isLed = object->InState(ActionState_Convoy | ActionState_BeConvoy);
  return object->IsHostPlayer() && !isLed ? nullptr : object;
}
}

void NetPlayerMove::Register() {
  // A second call would otherwise handle each message twice.
  UnRegister();
  On(&NetPlayerMove::OnMove);
  On(&NetPlayerMove::OnMoveStop);
  On(&NetPlayerMove::OnSelfMove);
  On([](const msg::SCNoticeClientHeroChange& notice) {
    // Zero means that the heroes join, any other value that they leave; each hero gets an event of
    // its own.
    const auto event = notice.onOrOff == 0 ? CommonEvent::CharactorJoin : CommonEvent::CharactorLeave;
    for (const int heroId : notice.heroIds) EventManager::TriggerEvent(event, heroId);
  });
}

void NetPlayerMove::SendMove(const GameObj& mover, const TInt3& goal) {
  if (!IsRegistered()) return;
  // `pos` is where the mover is now, while `prePos` carries the goal.
  Tell(msg::CSSceneOperateMove{.pos = ToFPoint3(mover.Position()),
                               .prePos = ToFPoint3(goal.vec3()),
                               .time = ServerTimerTool::CurrentUTCJavaTime(),
                               .dir = ToFPoint3(mover.Direction())});
}

void NetPlayerMove::SendStop(const GameObj& mover) {
  if (!IsRegistered()) return;
  Tell(msg::CSSceneOperateMoveStop{.pos = ToFPoint3(mover.Position()),
                                   .dir = ToFPoint3(mover.Direction()),
                                   .time = ServerTimerTool::CurrentUTCJavaTime()});
}

void NetPlayerMove::SendTeamMove(const GameObj& follower, const TInt3& goal) {
  if (!IsRegistered()) return;
  // The guid is needed here because the message holds a list of movers, though this sends just
  // one.
  const msg::TeamMemberMoveData move{.pos = ToFPoint3(follower.Position()),
                                     .prePos = ToFPoint3(goal.vec3()),
                                     .dir = ToFPoint3(follower.Direction()),
                                     .guid = follower.GUID};
  Tell(msg::CSSceneTeamMove{.infos = {move}, .time = ServerTimerTool::CurrentUTCJavaTime()});
}

void NetPlayerMove::SetSpeed(GameObj& object, float speed) {
  constexpr float fastest = 1000;
  // A speed of zero, below zero or above 1000 leaves the old one in force; 1000 itself is taken.
  if (speed > 0 && speed <= fastest) object.MoveSpeed = speed;
}

void NetPlayerMove::WalkTo(GameObj& object, const Vec3& goal, const Vec3& stopDirection) {
  MoveStateData move;
  move.Destination = TInt3(goal);
  move.StopDirection = stopDirection;
  object.States().AddState(MoveState_Move, &move);
}

void NetPlayerMove::OnMove(const msg::SCSceneObjectMove& moves) {
  for (const auto& move : moves.infos) {
    GameObj* object = MovedByServer(move->guid);
    const auto from = Checked(move->posSrc), to = Checked(move->posDst);
    // Without a goal this object is skipped and the rest go on. A missing start only leaves out
    // the correction below.
    if (!object || !to) continue;
    // An object 3 away from the reported start is put there first; one exactly 2 away walks on
    // from where it stands.
    if (from && object->GroundDistanceTo(*from) > farthestDrift) object->SetPosition(*from);
    SetSpeed(*object, move->speed);
    WalkTo(*object, *to);
  }
}

void NetPlayerMove::OnMoveStop(const msg::SCSceneObjectMoveStop& stops) {
  for (const auto& stop : stops.infos) {
    GameObj* object = MovedByServer(stop->guid);
    const auto place = Checked(stop->pos);
    if (!object || !place) continue;
    const Vec3 direction = Checked(stop->dir).value_or(Vec3());
    SetSpeed(*object, stop->speed);
    // A walk that is nearly done ends by itself at the place, turned the right way, which avoids a
    // visible jump. An object that stands still is put there even if it is close.
    if (object->IsMoving() && object->GroundDistanceTo(*place) <= farthestDrift) {
      WalkTo(*object, *place, direction);
    } else {
      // The walk ends first, so that it can't draw the object on from its new place.
      object->StopState(MoveState_Move);
      object->SetPosition(*place);
      object->SetDirection(direction);
    }
  }
}

void NetPlayerMove::OnSelfMove(const msg::SCSceneObjectSelfMove& move) {
  constexpr int jumps = 1;  // as a point's `transferType`
  // Done before the checks below, so the clock is corrected even if the message brings no usable
  // place. A time of zero or less leaves it alone.
  if (move.time > 0) ServerTimerTool::CorrectTime(move.time);
  const Handle<GameObj> object =
      move.serverPosition ? GameObjManager::FindObjectScanAll(move.serverPosition->guid) : nullptr;
  const auto place = object ? Checked(move.serverPosition->pos) : std::nullopt;
  if (!place) return;
  const TransferPoint* point = GameTpManager::Instance().FindObject(move.triggerGuid);
  if (point && point->row && point->row->transferType == jumps) {
    // The place from the server had to be valid but is not set here, as the jump starts from where
    // the object is now.
    return object->AddState(MoveState_TransferJumpMove,
                            std::make_shared<JumpStateData>(point->transferId, object->Position()));
  }
  // First, so that the stop is reported from the new place.
  object->SetPosition(*place);
  object->SetDirection(Checked(move.serverPosition->dir).value_or(Vec3()));
  object->StopOwnMovement();
}
