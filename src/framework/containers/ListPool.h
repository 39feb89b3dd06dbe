#pragma once
#include "framework/containers/ObjectPool.h"

// One pool for each type of collection. What comes out is empty, with the storage that it once grew to.
template <class Collection>
class CollectionPool {
 public:
  using Taken = ObjectPool<Collection>::Taken;

  static Taken Get() { return Pool().Get(); }
  static void Release(Taken& collection) { Pool().Release(collection); }

 private:
  static ObjectPool<Collection>& Pool() {
    // Never destroyed: what others keep until the very end still finds its way back.
    static auto& pool = *new ObjectPool<Collection>({}, [](Collection& collection) { collection.clear(); });
    return pool;
  }
};

// For scratch work within one operation: `auto ids = ListPool<int>::Get(); ids->push_back(5);`
template <class T>
using ListPool = CollectionPool<std::vector<T>>;
template <class T>
using HashSetPool = CollectionPool<std::unordered_set<T>>;
template <class TKey, class TValue>
using DictPool = CollectionPool<std::unordered_map<TKey, TValue>>;
