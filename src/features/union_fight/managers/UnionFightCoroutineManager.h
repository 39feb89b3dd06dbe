#pragma once
#include <unordered_map>
#include <vector>

#include "framework/core/Singleton_Enjin.h"

// Runs routines for components whose own nodes may be hidden meanwhile, and ends them with their owner's word.
class UnionFightCoroutineManager : public Singleton_Enjin<UnionFightCoroutineManager> {
 public:
  Running StartManagedCoroutine(const Component& owner, Routine routine);
  void StopAllManagedCoroutines(const Component& owner);
  void NotifyObjectDestroy(const Component& owner) { StopAllManagedCoroutines(owner); }
  void ResetAll();

 private:
  std::unordered_map<uint64_t, std::vector<Running>> _allManagedCoroutines;  // by the owners' serials
};
