#include "scene/objects/GameObjManager.h"

#include "scene/objects/GamePlayerManager.h"

GameObj* GameObjManager::GetHostPlayer() { return GamePlayerManager::Instance().PlayerObj; }

GameObj* GameObjManager::FindObject(int64_t guid) const {
  const auto found = std::ranges::find(objects, guid, &GameObj::GUID);
  return found == objects.end() ? nullptr : found->get();
}

std::vector<GameObj*> GameObjManager::getSelfObjList() const {
  std::vector<GameObj*> list;
  for (const auto& object : objects) list.push_back(object.get());
  return list;
}
