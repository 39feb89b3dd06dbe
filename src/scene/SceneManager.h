#pragma once
#include <string>

#include "base/Callback.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Enumerations.h"

class SceneBase {
 public:
  virtual ~SceneBase() = default;

  int SceneID = 0, LineID = 0;
  msg::SceneMapTypeEnum SceneType = msg::SceneMapTypeEnum::MAP_INVAILD;
  std::string SceneName;
};

enum class TransferType { Transfer_Scene, Transfer_Line };

class SceneManager : public Singleton_Plano<SceneManager> {
 public:
  std::shared_ptr<SceneBase> currentScene;  // none before the first one and between two

  static const std::string& CurrentSceneName();  // "" while there is none
  static msg::SceneMapTypeEnum CurrentSceneType();
  static void RequestBack2PreScene();  // back to where the player was
  static void TransferSceneWithBar(TransferType type, int sceneId, int lineId, bool showLoading);
};
