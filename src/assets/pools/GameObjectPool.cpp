/*
 * Holds the copies of one template in allObject, and the idle ones in available too. Spawn takes
 * the copy that has been idle longest and makes a new one when none is left; Unspawn switches a
 * copy off and queues it again. The manager's idMap is kept in step, so that a copy's serial leads
 * back to its pool.
 */
#include "assets/pools/GameObjectPool.h"

#include "assets/pools/GameObjectPoolManager.h"

GameObjectPool::GameObjectPool(GameObjectPoolManager& manager, const Node& prefab)
    : manager(manager), id(prefab.Serial()), prefab(const_cast<Node&>(prefab)) {}

Node* GameObjectPool::Make() {
  if (!prefab) return nullptr;
  Node& copy = Copy(*prefab);
  copy.SetName(fmt::format("{}_{}", prefab->Name(), id));
  manager.idMap[copy.Serial()] = id;
  allObject.emplace_back(copy);
  return &copy;
}

void GameObjectPool::PrePopulate(int num) {
  while (TotalCount() < num) {
    Node* copy = Make();
    // Without a template the count would not grow and the loop would never end.
    if (!copy) return;
    Unspawn(*copy);
  }
}

Node* GameObjectPool::Spawn() {
  while (!available.empty()) {
    const auto copy = available.front();
    available.pop_front();
    if (copy) {
      copy->SetActive(true);
      return copy;
    }
    Forget(copy);  // it went with what it hung under
  }
  return Make();
}

void GameObjectPool::Unspawn(Node& copy) {
  copy.SetActive(false);
  copy.SetParent(manager.tranCache, Keep::Local);
  const Handle<Node> idle = copy;
  // A copy that is put away twice must be queued once, or two callers would get it.
  if (std::ranges::find(available, idle) == available.end()) available.push_back(idle);
}

void GameObjectPool::Forget(const Handle<Node>& copy) {
  manager.idMap.erase(copy.Serial());
  std::erase(allObject, copy);
}

void GameObjectPool::UnspawnAll() {
  available.clear();
  for (const auto& copy : std::exchange(allObject, {})) {
    manager.idMap.erase(copy.Serial());
    Destroy(copy);
  }
}

int GameObjectPool::TrimAvailable(int keepAvailable) {
  // A negative limit counts as 0; as a size_t, -1 would be huge and nothing would be trimmed.
  const size_t keep = std::max(keepAvailable, 0);
  int destroyed = 0;
  for (; available.size() > keep; ++destroyed) {
    const auto copy = available.back();
    available.pop_back();
    Forget(copy);
    Destroy(copy);
  }
  return destroyed;
}
