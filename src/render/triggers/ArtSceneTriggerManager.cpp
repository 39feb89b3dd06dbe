/*
 * Collects a scene's triggers in a list and moves them below one node, "SceneTriggerRoot", under
 * the scene's first root. That node is looked up on each registration and made if it is not there.
 * Without a root in the scene, the trigger is still listed but stays where it is.
 */
#include "render/triggers/ArtSceneTriggerManager.h"

#include "base/Log.h"
#include "engine/scenes/Scenes.h"
#include "engine/templates/Class.h"
#include "render/triggers/ArtSceneTrigger.h"

static Class<ArtSceneTriggerManager> artSceneTriggerManagerEntry{"ArtSceneTriggerManager"};

Node* SceneGameObjectUtilites::GetSceneRootGameObject() {
  const auto& roots = ActiveScene().Roots();
  if (roots.empty()) Log::Error("场景需要有根目录");
  return roots.empty() ? nullptr : roots.front();
}

Node* SceneGameObjectUtilites::GetOrCreateTriggerRoot() {
  Node* root = GetSceneRootGameObject();
  if (!root) return nullptr;
  if (Node* found = root->Find("SceneTriggerRoot")) return found;
  Node& made = MakeNode("SceneTriggerRoot");
  // Made without a parent first, then moved with Keep::World, so that the root's own transform
  // does not shift it.
  made.SetParent(root, Keep::World);
  return &made;
}

void ArtSceneTriggerManager::RegisiterTrigger(ArtSceneTrigger* trigger) {
  if (!trigger) return Log::Error("注册失败 Trigger为空");
  // A trigger that is already known is not listed twice, but it is still moved below the trigger
  // root again.
  if (!CheckExist(trigger)) m_regresitedTriggers.emplace_back(trigger);
  if (Node* root = SceneGameObjectUtilites::GetOrCreateTriggerRoot()) {
    trigger->node.SetParent(root);
    Log::Info("注册成功");
  }
}

bool ArtSceneTriggerManager::CheckExist(const ArtSceneTrigger* trigger) const {
  return trigger && std::ranges::any_of(m_regresitedTriggers, [&](const auto& known) { return known == trigger; });
}
