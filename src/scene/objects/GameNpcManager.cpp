/*
 * Makes and removes NPCs on the client's side, under GUIDs of its own.
 */
#include "scene/objects/GameNpcManager.h"

#include "queries/TableSceneBlo.h"

Npc* GameNpcManager::GetOrAddLocalNpcObject(int npcId, bool& isNew) {
  Npc* known = FindNpcByNpcId(npcId);
  const auto* row = TableSceneBlo::GetTableSceneNpc(npcId);
  // One already there is returned even without a row, and is not new.
  isNew = !known && row;
  if (!isNew) return known;
  NpcParam param;
  param.Guid = GameObjParam::GenerateGUID();
  param.npcId = npcId;
  // Without an area it stands at the param's default position.
  if (const auto* area = TableSceneBlo::GetTableSceneArea(row->sceneId, row->positionId)) {
    param.Position = Vec3(area->centerX, 0, area->centerZ);
  }
  return CreateObj(param);
}

Npc* GameNpcManager::RemoveLocalNpcObject(int npcId) {
  Npc* npc = FindNpcByNpcId(npcId);
  if (npc) DestroyObj(npc->GUID);
  return npc;
}

void GameNpcManager::RefreshTaskStates() {
  for (Npc* npc : Objects()) npc->RefreshTaskState();
}
