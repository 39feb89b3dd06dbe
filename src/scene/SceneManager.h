#pragma once
#include "framework/core/Singleton_Plano.h"
#include "scene/SceneBase.h"

enum class TransferType { Transfer_Scene, Transfer_Line };

// Takes the player from scene to scene. The server decides which one is next.
class SceneManager : public Singleton_Plano<SceneManager> {
 public:
  std::shared_ptr<SceneBase> currentScene;  // none before the first one and between two

  void Update() { Step(&SceneBase::Update); }
  void LateUpdate() { Step(&SceneBase::LateUpdate); }
  void FixedUpdate() { Step(&SceneBase::FixedUpdate); }

  static const std::string& CurrentSceneName();  // "" while there is none
  static msg::SceneMapTypeEnum CurrentSceneType();

  // Back to where the server has the player. The handler runs as that scene begins to load.
  static void RequestBack2PreScene(Callback<void()> forceHandler = {});
  // To another line, `sceneId` is the line.
  static void TransferSceneWithBar(TransferType type, int sceneId, int lineId, bool showLoading);
  static void TransferScene(TransferType type, int sceneId, int lineId, bool showLoading) {
    TransferSceneWithBar(type, sceneId, lineId, showLoading);
  }

  void EnterScene(int sceneId, Any extra = {});  // while one loads, the newest call waits for the end of that load
  void LeaveWorld();

 private:
  friend class SceneBase;
  bool EnterWaitingScene();

  void Step(void (SceneBase::*step)()) const {
    if (const auto scene = currentScene) (*scene.*step)();  // held here too, since its own step may end it
  }

  std::optional<std::pair<int, Any>> waiting;
  Callback<void()> forceHandler;
  bool showsLoading = false;
};
