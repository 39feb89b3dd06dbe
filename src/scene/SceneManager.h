#pragma once
#include <string>

#include "base/Callback.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Enumerations.h"

class SceneBase {
 public:
  virtual ~SceneBase() = default;
  virtual void Update() {}
  virtual void LateUpdate() {}
  virtual void FixedUpdate() {}
  virtual void Destroy() {}

  int SceneID = 0, LineID = 0;
  msg::SceneMapTypeEnum SceneType = msg::SceneMapTypeEnum::MAP_INVAILD;
  std::string SceneName;
};

enum class TransferType { Transfer_Scene, Transfer_Line };

class SceneManager : public Singleton_Plano<SceneManager> {
 public:
  std::shared_ptr<SceneBase> currentScene;  // none before the first one and between two

  void Update() { Step(&SceneBase::Update); }
  void LateUpdate() { Step(&SceneBase::LateUpdate); }
  void FixedUpdate() { Step(&SceneBase::FixedUpdate); }

  static const std::string& CurrentSceneName();  // "" while there is none
  static msg::SceneMapTypeEnum CurrentSceneType();
  static void RequestBack2PreScene();  // back to where the player was
  static void TransferSceneWithBar(TransferType type, int sceneId, int lineId, bool showLoading);

 private:
  void Step(void (SceneBase::*step)()) const {
    if (const auto scene = currentScene) (*scene.*step)();  // held here too, since its own step may end it
  }
};
