/*
 * Keeps one shared main camera and one callback per event, and runs the callbacks at each
 * SetGameMainCamera.
 */
#include "render/cameras/SceneMainCamera.h"

#include "base/The.h"
#include "engine/cameras/Camera.h"

void SceneMainCamera::AddEvent(EnumCustomCameraEvent customEvent, Action action) {
  // A callback added late hears nothing until the next SetGameMainCamera.
  The<SceneMainCamera>().eventDic.try_emplace(customEvent, std::move(action));
}

void SceneMainCamera::SetGameMainCamera(Camera* mainCamera, bool replaceCamera) {
  auto& [eventDic, gameMainCamera] = The<SceneMainCamera>();
  // A camera that has been destroyed gives way to the new one.
  if (!gameMainCamera) gameMainCamera = mainCamera;
  for (const auto& [event, action] : eventDic) action(replaceCamera ? mainCamera : gameMainCamera.Get());
}

void SceneMainCamera::TouchMainCamera(const Action& action) { action(The<SceneMainCamera>().gameMainCamera); }
