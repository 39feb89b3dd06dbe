/*
 * Fills in where the player stands for callers who search from there: the scene and the ground
 * position x and z go on, the height is left out.
 */
#include "data/common/Walks.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"

const TableSceneNpc* CommonMethod::GetTableNearestNpcByType(int npcType, const NpcSearch& search) {
  const ScenePosition here = AutoPathHelper::GetPlayerCurrentScenePosition();
  return GetTableNearestNpcByType(npcType, here.sceneId, here.position.x, here.position.z, search);
}

const TableSceneNpc* CommonMethod::GetTableNearestNpcByType(int, int, float, float, const NpcSearch&) {
  NOT_BUILT("the scenes that are open to the player");
  return nullptr;
}
