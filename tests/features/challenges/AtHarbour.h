/*
 * A fixture that opens a mode by clicking its npc and keeps the sample world moving while it
 * waits.
 */
#pragma once
#include "kit/game/InGame.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/World.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneManager.h"

// Modes are entered by a visit to whoever leads there.
struct AtHarbour : InGame {
  bool Soon(const std::function<bool()>& test, double limit = 20) {
    // The comma steps the world first and tests afterwards, so each poll sees what its own step
    // changed.
    return Until([&] { return sample::WorldOf(game).Step(), test(); }, limit);
  }
  bool Visit(int npcId, const char* page) {
    Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId);
    // An npc that is not there fails at once, without the wait.
    if (!npc) return false;
    JoyStickManager::NotifyClickObj(*npc);
    return Soon([&] { return FindShown(page) != nullptr; });
  }
  static bool IsIn(int sceneId) {
    const auto& scene = SceneManager::Instance().currentScene;
    return scene && scene->SceneID == sceneId && scene->HasEntered();
  }
};
