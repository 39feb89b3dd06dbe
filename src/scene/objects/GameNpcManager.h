#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Npc.h"

class GameNpcManager : public GameObjManagerOf<GameNpcManager, Npc> {
 public:
  Npc* FindNpcByNpcId(int npcId) const { return FirstByTableId(npcId); }

  // For stories and the home land, whose NPCs the server does not know. None without a row.
  Npc* GetOrAddLocalNpcObject(int npcId, bool& isNew);
  Npc* RemoveLocalNpcObject(int npcId);  // answers the one that is gone, which may be read within this frame

  void RefreshTaskStates();
  void UpdateUnionTaskNpcState() { RefreshTaskStates(); }
};
