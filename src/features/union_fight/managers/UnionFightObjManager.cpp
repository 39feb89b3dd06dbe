/*
 * Owns objects in a list that keeps their order, with a map beside it for lookup by uid; AddItem
 * and DeleteItem change the two together. Each manager is in a static list for as long as it
 * lives, which lets TriggerObjScanAll reach the objects of all.
 */
#include "features/union_fight/managers/UnionFightObjManager.h"

UnionFightObjManager::UnionFightObjManager() { objManagerList.push_back(this); }
UnionFightObjManager::~UnionFightObjManager() { std::erase(objManagerList, this); }

void UnionFightObjManager::AddItem(std::unique_ptr<UnionFightObjBase> item) {
  // An object with the same uid leaves first, with its OnRemove and OnStop, and the newcomer goes
  // to the end.
  DeleteItem(item->uid);
  objDict[item->uid] = item.get();
  items.push_back(std::move(item));
}

UnionFightObjBase* UnionFightObjManager::GetItem(int uid) const {
  const auto found = objDict.find(uid);
  return found == objDict.end() ? nullptr : found->second;
}

void UnionFightObjManager::DeleteItem(int uid) {
  const auto found = std::ranges::find(items, uid, &UnionFightObjBase::uid);
  if (found == items.end()) return;
  // Kept alive here until the method ends, since OnRemove and OnStop still use it after the list
  // and the map have let it go.
  const auto deleted = std::move(*found);
  items.erase(found);
  objDict.erase(uid);
  OnRemove(*deleted);
  deleted->OnStop();
}

void UnionFightObjManager::DeleteAll() {
  while (!items.empty()) DeleteItem(items.front()->uid);
}

void UnionFightObjManager::CallStart() {
  for (const auto& item : items) item->OnStart();
}

// OnTick must not add or delete objects of this manager, as the loop walks the list itself.
void UnionFightObjManager::Tick() {
  for (const auto& item : items) item->OnTick();
}

void UnionFightObjManager::TriggerObj(const Action& action) const {
  for (const auto& item : items) action(*item);
}

void UnionFightObjManager::TriggerObjScanAll(const Action& action) {
  for (const auto* manager : objManagerList) manager->TriggerObj(action);
}
