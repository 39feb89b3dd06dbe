/*
 * Gives a static object its kind and id, and perhaps a model.
 */
#include "scene/level/GameSceneStaticObjManager.h"

void SceneStaticObj::Init(const SceneStaticObjParam& param) {
  GameObj::Init(param);
  staticType = param.staticType;
  RaidObjectId = param.objectName;
  // Tap places and effect anchors end here without a look.
  if (staticType != StaticUnitType::StaticUnit) return;
  ModelLook look = ModelLook::OfScriptable(ModelId);
  if (param.useOffset) look.scale = param.offsetScale;
  SetLook(std::move(look));
}
