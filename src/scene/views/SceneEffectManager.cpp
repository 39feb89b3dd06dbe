/*
 * Hangs a particle under a holder node on the object and returns a number by which it can be found
 * or ended. The map does not own the nodes: entries whose node has gone stay until the next
 * PlayEffect sweeps them out.
 */
#include "scene/views/SceneEffectManager.h"

#include "assets/AssetPrefixes.h"
#include "engine/nodes/Node.h"
#include "queries/TableSceneEffectBlo.h"
#include "scene/objects/GameObj.h"
#include "ui/widgets/Spawn.h"

int64_t SceneEffectManager::PlayEffect(int effectId, GameObj& unit) {
  const auto* row = TableSceneEffectBlo::GetTableSceneEffect(effectId);
  if (!row) return 0;
  std::erase_if(effects, [](const auto& effect) { return !effect.second; });
  Node& holder = MakeNode("SceneEffect", &unit.Root());
  holder.SetLocalPosition({0, row->offset, 0});
  holder.SetLocalEuler({0, row->rotationY, 0});
  Spawn(AssetPrefixes::particlePrefix + std::string(row->effectPath), holder);
  // Numbers start at 1, which leaves 0 free to mean that nothing was played.
  effects[++lastId] = holder;
  return lastId;
}

Node* SceneEffectManager::GetEffect(int64_t id) const {
  const auto found = effects.find(id);
  return found == effects.end() ? nullptr : found->second.Get();
}

void SceneEffectManager::DestroyEffect(int64_t id) {
  if (const auto effect = effects.extract(id)) Destroy(effect.mapped());
}
