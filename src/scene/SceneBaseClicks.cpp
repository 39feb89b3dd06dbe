/*
 * Turns taps on objects and the thumb on the joystick into walks, requests and events.
 * `HearClicks` subscribes the handlers. A tapped NPC or monster runs the event that its table row
 * names, at once or after a walk up to it, and a monster without such an event is challenged. A
 * tapped player is chased for a fight or passed on to the town page. The joystick steers the
 * viewed object directly and first ends the trip it may be on.
 */
#include "common/Events.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/tasks/TaskLogic.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Npc.h"
#include "scene/SceneBase.h"
#include "scene/WalkUpTo.h"
#include "tables/TableConfig.h"

namespace {
// False where the name is that of no event.
bool RunClickEvent(GameObj& clicked, std::string_view eventName, std::string_view eventArgs) {
  constexpr int ofTheServer = 1;
  const auto* row = TableSceneBlo::GetTableSceneEvent(eventName);
  if (!row) return false;
  // The arguments are copied into a string because the walk may end long after the text behind the
  // view `eventArgs` is gone.
  const auto run = [row, written = std::string(eventArgs)](GameObj& object) {
    if (row->eventType == ofTheServer) {
      return NetSceneReference::SendSceneTriggerEvent(std::string(row->eventName), written);
    }
    SceneEventArgs args;
    CommonMethod::ParseSceneEventArgs(written, args);
    // `SubjectOf` looks under this name first, so the tapped object wins over a speaker or a guid.
    args.Set("clickObj", &object);
    EventManager::TriggerEvent(GameEvent<SceneEventArgs>{row->eventId}, args);
  };
  if (row->checkDistance == 1) {
    WalkUpTo(clicked, run);
  } else {
    run(clicked);
  }
  // True means that the event exists, not that it has run: with `checkDistance` 1 it still waits
  // for the walk.
  return true;
}

void Challenge(GameObj& rival) { NetSceneReference::SendScenePreBattle(rival.GUID); }
}

void SceneBase::HearClicks() {
  On(CommonEvent::On_ClickNpc, &SceneBase::OnClickNpc);
  On(CommonEvent::On_ClickMonster, &SceneBase::OnClickMonster);
  On(CommonEvent::On_ClickResource, [](Resource* resource) {
    if (resource) GamePickManager::Instance().OnClickResource(*resource);
  });
  On(CommonEvent::On_ClickPlayer, [this](Player* other) {
    if (!other || BountyHuntManager::Instance().HandleBountyHuntPlayerClick(*other)) return;
    const Player* host = GamePlayerManager::Instance().PlayerObj;
    const bool isHunting = host && host->AttackMode == msg::AttackMode::KILLING;
    const bool isFairGame = SceneType == msg::SceneMapTypeEnum::MAP_TYPE_WILD && !other->isInSafeArea;
    if (isHunting && isFairGame) return PlayerFightChcek(*other);
    EventManager::TriggerEvent(CommonEvent::On_ClickPlayerLink2TownPage, other);
  });
}

void SceneBase::OnClickNpc(Npc* npc) {
  if (!npc) return;
  auto& tasks = TaskLogic::Instance();
  // Set before the tasks are tried, so it names this NPC even when a completed task ends the tap
  // and the click event is skipped.
  tasks.ChattingNpcId = npc->npcId;
  if (tasks.TryCompleteAnyNpcTask(npc->npcId)) return;
  if (const auto* row = npc->tableSceneNpc) RunClickEvent(*npc, row->clickEvent, row->eventArgs);
}

void SceneBase::OnClickMonster(Monster* monster) {
  if (!monster) return;
  const auto* row = monster->tableSceneMonster;
  if (!row || !RunClickEvent(*monster, row->clickEvent, row->eventArgs)) WalkUpTo(*monster, Challenge);
}

// The other may have run on meanwhile; then so does the player.
void SceneBase::PlayerFightChcek(Player& player) {
  const auto onArrival = [scene = Handle(*this)](GameObj& other) {
    const GameObj* host = GameObjManager::GetHostPlayer();
    // The walk aims at `scenePreBattleDis`; the second term is slack for where it really stops.
    // Were they 3 and 0.5, a gap of 3.4 would still lead to the challenge and 3.6 to another
    // chase.
    const float reach = TableConfig::scenePreBattleDis + TableConfig::autoPathMinDistance;
    if (!scene || !host) return;
    if (host->GroundDistanceTo(other.Position()) <= reach) return Challenge(other);
    // Both handles are parameters and not captures: the lambda is gone after this statement, while
    // the routine still sleeps and would read captures from a dead object.
    scene->Run([](Handle<SceneBase> chaser, Handle<Player> prey) -> Routine {
      co_await Seconds(TableConfig::autoPathRetryInterval);
      const GameObj* self = GameObjManager::GetHostPlayer();
      // A host who is moving by now has been sent elsewhere, so the chase is dropped.
      if (prey && self && !self->IsMoving()) chaser->PlayerFightChcek(*prey);
    }(scene, static_cast<Player&>(other)));
  };
  WalkUpTo(player, onArrival, TableConfig::scenePreBattleDis);
}

void SceneBase::OnJoystickMoveStart() {
  const GameObj* host = GameObjManager::GetViewer();
  auto& trips = AutoPathManager::Instance();
  if (!host || !host->States().CanMoveByItself()) return;
  if (trips.IsPlayerAutoPathingToTarget()) trips.ClearPlayerAutoPathTarget();
  EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, false, false);  // the player has taken over
}

void SceneBase::OnJoystickMove(Vec2 groundDirection) {
  GameObj* host = GameObjManager::GetViewer();
  if (!host) return;
  if (!host->InState(MoveState_Move)) OnJoystickMoveStart();  // a trip has begun under the player's thumb
  host->Steer(groundDirection);
}

void SceneBase::OnJoystickMoveEnd() {
  if (GameObj* host = GameObjManager::GetViewer()) host->StopState(MoveState_Move);
}
