#pragma once
#include "framework/core/Singleton_Plano.h"
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Npc.h"

class GameNpcManager : public Singleton_Plano<GameNpcManager>, public GameObjManager {
 public:
  Npc* FindNpcByNpcId(int npcId) const;  // none where the scene does not have it
  void UpdateUnionTaskNpcState() { NOT_BUILT("the task marks of the manor's NPCs"); }
};
