#pragma once
#include "scene/auto_path/AutoPathManager.h"

struct ScenePosition {
  int sceneId = 0, lineId = 0;
  Vec3 position{}, direction{};
  float seekRadius = 0;  // how far from it the player may stop
};

namespace AutoPathHelper {
void PlayerAutoGotoTarget(std::shared_ptr<AutoPathTarget> target, AutoPathCallback resultCallback = {},
                          const AutoPathRule& rule = AutoPathRule::DefaultRule);
ScenePosition GetPlayerCurrentScenePosition();  // zeros outside a scene
}
