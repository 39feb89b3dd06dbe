/*
 * Groups running routines by their owner's serial number, so that one call stops all that an owner
 * still has running.
 */
#include "features/union_fight/managers/UnionFightCoroutineManager.h"

Running UnionFightCoroutineManager::StartManagedCoroutine(const Component& owner, Routine routine) {
  auto& own = _allManagedCoroutines[owner.Serial()];
  // Finished ones go at each start, or the list of a busy owner would keep growing.
  std::erase_if(own, &Running::Done);
  return own.emplace_back(Run(std::move(routine)));
}

void UnionFightCoroutineManager::StopAllManagedCoroutines(const Component& owner) {
  const auto found = _allManagedCoroutines.find(owner.Serial());
  if (found == _allManagedCoroutines.end()) return;
  // Swapped out first, so that nothing Stop sets off can change the list under the loop.
  for (Running& running : std::exchange(found->second, {})) running.Stop();
  _allManagedCoroutines.erase(owner.Serial());
}

void UnionFightCoroutineManager::ResetAll() {
  _allManagedCoroutines.clear();
  StopAll();
}
