/*
 * Copies a monster's settings and turns its path ids into positions, so the path nodes must be
 * registered before.
 */
#include "scene/level/MonsterAIData0.h"

#include "engine/nodes/Node.h"
#include "scene/level/MainSceneDataManager.h"

MonsterAIData0::MonsterAIData0(const MonsterAIInfo& info, std::string id, Vec3 born, Vec3 bornForward, Vec3 scale)
    : MonsterAISettings(info), objectId(std::move(id)), bornPosition(born), defultRote(bornForward), scale(scale) {
  for (const std::string& nodeId : info.pathNode) {
    // Unknown ids are skipped: three ids with one missing give two points.
    if (const Node* node = MainSceneDataManager::Instance().FindSceneObject(nodeId)) {
      pathNode.push_back(node->LocalPosition());
    }
  }
}
