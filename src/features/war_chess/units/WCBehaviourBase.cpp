/*
 * Turns the model's part of a unit and opens or closes scene panels on the other part.
 */
#include "features/war_chess/units/WCBehaviourBase.h"

#include "scene/world_ui/SceneUIManager.h"

void WCBehaviourBase::SetDirection(const Vec3& dir) {
  // A zero vector has no direction to look in, so it gives the unturned rotation.
  actorRoot->SetLocalRotation(dir == Vec3() ? Quat() : LookRotation(dir, Vec3::up));
}

SceneUI* WCBehaviourBase::OpenSceneUI(const std::string& fullUiName, Any args) {
  return SceneUIManager::Instance().OpenUI(uiRoot, true, fullUiName, std::move(args));
}

void WCBehaviourBase::CloseAllSceneUI() { SceneUIManager::Instance().CloseAllUI(*uiRoot); }
