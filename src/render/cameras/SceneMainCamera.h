#pragma once
#include <map>

#include "base/Callback.h"

class Camera;

enum class EnumCustomCameraEvent { NoEvent, SHLightCommand };

// Tells those who asked which camera is the game's main one. The first callback of an event and the first camera stay.
class SceneMainCamera {
 public:
  using Action = Callback<void(Camera*)>;

  static void AddEvent(EnumCustomCameraEvent customEvent, Action action);
  static void SetGameMainCamera(Camera* mainCamera, bool replaceCamera);  // if so, they are told of this one
  static void TouchMainCamera(const Action& action);

 private:
  std::map<EnumCustomCameraEvent, Action> eventDic;
  Handle<Camera> gameMainCamera;
};
