#pragma once
#include "scene/auto_path/PlayerStateController.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"

// Bare objects, for tests that need somebody there but no scene around them.

inline Player& GivenOtherPlayer(int64_t guid) {
  PlayerParam param;
  param.Guid = guid;
  return *GamePlayerManager::Instance().CreateObj(param);
}

// It has no ground to walk on, so nothing drives its trips: the test reads and ends them.
inline Player& GivenHost(int64_t guid = 1001) {
  PlayerParam param;
  param.Guid = guid;
  Player& host = GamePlayerManager::Instance().CreateHost(param);
  DestroyNow(host.Root().Get<PlayerStateController>());
  return host;
}

inline Npc& GivenNpc(int npcId) {
  NpcParam param;
  param.Guid = param.npcId = npcId;
  return *GameNpcManager::Instance().CreateObj(param);
}
