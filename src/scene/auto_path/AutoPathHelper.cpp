#include "scene/auto_path/AutoPathHelper.h"

#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"

void AutoPathHelper::PlayerAutoGotoTarget(std::shared_ptr<AutoPathTarget> target, AutoPathCallback resultCallback,
                                          const AutoPathRule& rule) {
  AutoPathManager::Instance().SetPlayerAutoPathTarget(std::move(target), std::move(resultCallback), rule);
}

ScenePosition AutoPathHelper::GetPlayerCurrentScenePosition() {
  const auto& scene = SceneManager::Instance().currentScene;
  const GameObj* player = GameObjManager::GetHostPlayer();
  if (!scene || !player) return {};
  return {scene->SceneID, scene->LineID, player->Position(), player->Direction()};
}
