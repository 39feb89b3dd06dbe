/*
 * Puts the player on a drawn mesh so that movement can be tested without the rest of the game.
 * GivenScene builds the world, Live lets time pass in it and TearDown empties the shared managers
 * again.
 */
#pragma once
#include "engine/bundles/TextAsset.h"
#include "kit/game/Paged.h"
#include "scene/navigation/DrawnMesh.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"

// The player on a drawn mesh of squares of ten units, without a map, a page or a handshake.
struct OnFoot : Paged {
  void GivenScene(int sceneId, const std::vector<std::string>& ground, const Vec3& position) {
    // GivenScene may be called again within a test, so the previous host and objects go first.
    GameObjManager::DestoryAll();
    SceneManager::Instance().currentScene = scene;
    scene->SceneID = sceneId;
    scene->LineID = 1;
    TextAsset mesh;
    // Mesh coordinates are thousandths, so 10000 is a square of ten units.
    mesh.bytes = DrawnMesh(ground, 10000);
    PathUtil::Instance().LoadFromTextAsset(mesh);
    PlayerParam own;
    own.Guid = 1001;
    own.Position = position;
    GamePlayerManager::Instance().CreateHost(own);
  }

  void TearDown() override {
    GameObjManager::DestoryAll();
    SceneManager::Instance().currentScene = nullptr;
    Paged::TearDown();
  }

  static Player& Host() { return *GamePlayerManager::Instance().PlayerObj; }

  void Live(double seconds) {
    for (int frame = 0; frame < seconds * 30; ++frame) {
      Frames(1);
      // Objects are moved on here by hand, with the delta of the frame that has just run.
      GameObjManager::UpdateAll(TheClock().delta);
    }
  }

  const std::shared_ptr<SceneBase> scene = std::make_shared<SceneBase>();
};
