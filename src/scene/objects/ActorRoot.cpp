/*
 * Answers questions about the owner of a collider, testing `belongObj` before each use.
 */
#include "scene/objects/ActorRoot.h"

#include "data/player/PlayerData.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GameObj.h"

bool ActorRoot::IsPlayerSelf() const { return belongObj && belongObj->GUID == Me().playerId; }

bool ActorRoot::IsInAutoPathState() const { return belongObj && belongObj->InState(MoveState_AutoPath); }

bool ActorRoot::IsAutoPathingToNpc() const {
  const auto& target = AutoPathManager::Instance().CurrentTrip().target;
  // The trip belongs to a shared manager, so it counts only for the host player's object.
  return IsInAutoPathState() && belongObj->IsHostPlayer() && target && target->type == AutoPathTargetType::Npc;
}
