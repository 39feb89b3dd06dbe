#include "scene/level/MainSceneDataManager.h"

#include "engine/nodes/Node.h"

bool MainSceneDataManager::RegisterObject(const std::string& id, Node& node) {
  if (id.empty() || FindSceneObject(id)) return false;
  sceneObjects[id] = node;
  return true;
}

void MainSceneDataManager::UnregisterObject(const std::string& id) {
  if (sceneObjects.erase(id)) NOT_BUILT("telling the stories of a unit's death");
}

Node* MainSceneDataManager::FindSceneObject(const std::string& id) const {
  const auto found = sceneObjects.find(id);
  return found == sceneObjects.end() ? nullptr : found->second.Get();
}
