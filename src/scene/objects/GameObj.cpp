#include "scene/objects/GameObj.h"

#include "base/Log.h"
#include "scene/objects/GameObjManager.h"

bool GameObj::IsHostPlayer() const { return this == GameObjManager::GetHostPlayer(); }

void GameObj::AddState(StateTypeDef stateType, std::shared_ptr<StateDataBase>) {
  NOT_BUILT("what objects do in their states");
  states |= stateType;
}
