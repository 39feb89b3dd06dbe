#pragma once
#include "engine/nodes/Component.h"

class ArtSceneTrigger;

namespace SceneGameObjectUtilites {
Node* GetSceneRootGameObject();  // the first top node of the active scene
Node* GetOrCreateTriggerRoot();
}

// Gathers the triggers of a scene under one node, for its authors.
class ArtSceneTriggerManager : public Component {
 public:
  static ArtSceneTriggerManager* Instance() { return m_Instance; }

  void RegisiterTrigger(ArtSceneTrigger* trigger);
  bool CheckExist(const ArtSceneTrigger* trigger) const;
  const std::vector<Handle<ArtSceneTrigger>>& RegresitedTriggers() const { return m_regresitedTriggers; }

  void OnCreate() override { m_Instance = this; }

 private:
  static inline Handle<ArtSceneTriggerManager> m_Instance;
  std::vector<Handle<ArtSceneTrigger>> m_regresitedTriggers;
};
