#pragma once
#include "base/Object.h"
#include "base/Scope.h"
#include "engine/routines/Routine.h"

// Loads the map that the watched player plays on. Players may have different ones.
class AutoChessSceneLoadComponent : public Object {
 public:
  bool IsNeedLoadScene() const;
  void LoadCurPlayerScene();
  void PlayCurSceneAudio();

  bool isSceneLoadComplete = false;  // or it cannot be loaded
  bool hasFailed = false;

 private:
  static Routine Load(Handle<AutoChessSceneLoadComponent> self, int id);

  int sceneClientId = -1;  // of TableSceneClient
  Scope visit;
};
