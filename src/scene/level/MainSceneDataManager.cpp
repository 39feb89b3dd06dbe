#include "scene/level/MainSceneDataManager.h"

#include "assets/AssetManager.h"
#include "engine/nodes/Node.h"
#include "scene/SceneManager.h"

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

void MainSceneDataManager::RegisterNeedLoadBundle(const std::string& path) {
  const auto giveBack = [assets = Handle<AssetManager>(AssetManager::Instance()), path] {
    if (assets) assets->UnloadAsset(path);
  };
  if (const auto& scene = SceneManager::Instance().currentScene) scene->Lasting().Add(giveBack);
}
