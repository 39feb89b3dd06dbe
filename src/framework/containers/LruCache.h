#pragma once
#include "base/Errors.h"

#include <list>
#include <unordered_map>

// Something that a cache keeps for as long as somebody uses it.
class IPoolObj {
 public:
  virtual ~IPoolObj() = default;
  virtual void Release() = 0;
  virtual void AddReference() = 0;
  virtual void RemoveReference() = 0;
  virtual int GetReference() const = 0;
};

class UnManagedPoolObj : public IPoolObj {
 public:
  void Release() override { OnRelease(); }
  void AddReference() override { ++referCount; }
  void RemoveReference() override { --referCount; }
  int GetReference() const override { return referCount; }

  virtual std::string path() const { throw NotImplemented("this object has no path"); }

 protected:
  virtual void OnRelease() = 0;

 private:
  int referCount = 0;
};

// Keeps the values that were used last. One that somebody refers to stays, even if that makes too many.
template <class K, std::derived_from<IPoolObj> V>
class LruCache {
 public:
  explicit LruCache(int capacity) : capacity(capacity < 1 ? 255 : capacity) {}

  int Count() const { return static_cast<int>(values.size()); }
  bool ContainsKey(const K& key) const { return values.contains(key); }

  void Add(const K& key, std::shared_ptr<V> value) {
    const auto known = values.find(key);
    if (known == values.end()) {
      order.push_front(key);
      values[key] = {std::move(value), order.begin()};
    } else {
      known->second.value = std::move(value);
      MoveToFront(known->second);
    }
    if (Count() > capacity) Remove(K(order.back()));
  }
  std::shared_ptr<V> TryGetValue(const K& key) {
    const auto known = values.find(key);
    if (known == values.end()) return nullptr;
    MoveToFront(known->second);
    return known->second.value;
  }

  // False for one that is in use. Throws for a key that is not there.
  bool Remove(const K& key) {
    const auto known = values.find(key);
    if (known == values.end()) throw KeyNotFound("the cache does not have this key");
    const auto value = known->second.value;
    if (value && value->GetReference() > 0) return false;
    order.erase(known->second.place);
    values.erase(known);
    if (value) value->Release();
    return true;
  }
  void TrimExcess(const std::function<void(V*)>& onRemoved = {}) {  // whatever nobody uses
    for (const K& key : std::list<K>(order)) {
      const auto value = values[key].value;
      if (Remove(key) && onRemoved) onRemoved(value.get());
    }
  }
  void Clear() {
    values.clear();
    order.clear();
  }

 private:
  struct Entry {
    std::shared_ptr<V> value;
    typename std::list<K>::iterator place;
  };
  void MoveToFront(Entry& entry) { order.splice(order.begin(), order, entry.place); }

  const int capacity;
  std::unordered_map<K, Entry> values;
  std::list<K> order;  // the one used last in front
};

namespace WebTools {
// Ends one use of the item. With its last use it goes.
template <class V>
void RemoveFromCache(LruCache<std::string, V>& cache, V* item) {
  if (!item) return;
  item->RemoveReference();
  if (item->GetReference() == 0) cache.Remove(item->path());
}
}
