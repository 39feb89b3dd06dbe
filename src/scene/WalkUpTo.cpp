/*
 * Brings the player to an object by automatic walking and then runs a callback, or runs it at once
 * when the object is within reach.
 */
#include "scene/WalkUpTo.h"

#include "scene/auto_path/AutoPathHelper.h"
#include "scene/objects/GameObjManager.h"
#include "tables/TableConfig.h"

void WalkTo(GameObj& object, Callback<void(GameObj&)> then) {
  const GameObj* host = GameObjManager::GetHostPlayer();
  if (!host || !host->States().CanMoveByItself()) return;
  // The object may vanish during the walk, so the callback holds a handle and tests it on arrival.
  AutoPathHelper::PlayerAutoGotoGameObj(object.GUID, [then, goal = Handle(object)](const AutoPathResult& result) {
    if (result.type == AutoPathResultType::Direct && goal) then(*goal);
  });
}

void WalkUpTo(GameObj& object, Callback<void(GameObj&)> then, float reach) {
  const GameObj* host = GameObjManager::GetViewer();
  if (reach <= 0) reach = TableConfig::autoPathTriggerDistance + TableConfig::autoPathMinDistance;
  // With no viewer the distance is unknown, and `WalkTo` makes its own checks.
  if (host && host->GroundDistanceTo(object.Position()) <= reach) return then(object);
  WalkTo(object, std::move(then));
}
