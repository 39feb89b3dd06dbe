#include "features/war_chess/WarChessBehaviourManager.h"

#include "assets/AssetManager.h"
#include "ui/widgets/CopyCreated.h"

WCBehaviourBase& WarChessBehaviourManager::Create(const std::string& objName, Node& parent) {
  const std::string path = "restobundle/Prefab/WarChess/WarChessObj_" + objName;
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!source) throw InvalidOperation("there is no template " + path);
  auto* made = CopyCreated(*source, &parent).Get<WCBehaviourBase>();
  if (!made) throw InvalidOperation(path + " holds nothing for the board");
  made->bahaviourId = ++guid;
  pool.emplace(guid, Made{made, AssetReference(path)});
  AssetManager::Instance().UnloadAsset(path);  // the pool holds it from now on
  return *made;
}

void WarChessBehaviourManager::RemoveBehaviour(int id) {
  const auto found = pool.find(id);
  if (found == pool.end()) return;
  if (auto* behaviour = found->second.behaviour.Get()) {
    behaviour->CloseAllSceneUI();
    Destroy(&behaviour->node);
  }
  pool.erase(found);
}
