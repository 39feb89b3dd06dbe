#include "scene/objects/GameNpcManager.h"

Npc* GameNpcManager::FindNpcByNpcId(int npcId) const {
  for (GameObj* object : getSelfObjList()) {
    if (auto* npc = dynamic_cast<Npc*>(object); npc && npc->npcId == npcId) return npc;
  }
  return nullptr;
}
