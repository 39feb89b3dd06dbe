#include "framework/events/EventManager.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Monster.h"
#include "scene/objects/Npc.h"
#include "scene/SceneBase.h"

void SceneBase::HearClicks() {
  On(CommonEvent::On_ClickNpc, &SceneBase::OnClickNpc);
  On(CommonEvent::On_ClickMonster, &SceneBase::OnClickMonster);
  NOT_BUILT("taps on players, chests, resources and things that stand about");
}

void SceneBase::OnClickNpc(Npc*) { NOT_BUILT("tasks and click events of NPCs"); }
void SceneBase::OnClickMonster(Monster*) { NOT_BUILT("click events of monsters, and walking up to fight them"); }
void SceneBase::PlayerFightChcek(Player&) { NOT_BUILT("going after another player to fight"); }

void SceneBase::OnJoystickMoveStart() {
  const GameObj* host = GameObjManager::GetViewer();
  auto& trips = AutoPathManager::Instance();
  if (host && host->States().CanMoveByItself() && trips.IsPlayerAutoPathingToTarget())
    trips.ClearPlayerAutoPathTarget();
}

void SceneBase::OnJoystickMove(Vec2 groundDirection) {
  if (GameObj* host = GameObjManager::GetViewer()) host->Steer(groundDirection);
}

void SceneBase::OnJoystickMoveEnd() {
  if (GameObj* host = GameObjManager::GetViewer()) host->StopState(MoveState_Move);
}
