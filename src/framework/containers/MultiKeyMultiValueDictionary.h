/*
 * Nests one MultiValueDictionary under each first key, so that a value is reached by two lookups
 * and the inner container keeps the values distinct. Lookups and removals accept a first key that
 * is missing; Add is what creates one. Removals leave the first key in place, even when its inner
 * dictionary has become empty. The walks by ForEach and ForEachValue, and with them GetValueCount,
 * pass over empty lists, whereas GetEntryCount includes them.
 */
#pragma once
#include "framework/containers/MultiValueDictionary.h"

// Several distinct values under each pair of keys.
template <class TKey1, class TKey2, class TValue>
class MultiKeyMultiValueDictionary {
 public:
  using Inner = MultiValueDictionary<TKey2, TValue>;
  using List = std::vector<TValue>;

  // Null for a first key that is not there. Otherwise it points into this container, which keeps
  // ownership.
  Inner* operator[](const TKey1& key1) { return dicts.TryGetValue(key1); }
  const Inner* operator[](const TKey1& key1) const { return dicts.TryGetValue(key1); }
  List* GetValues(const TKey1& key1, const TKey2& key2) {
    Inner* inner = dicts.TryGetValue(key1);
    return inner ? inner->GetValues(key2) : nullptr;
  }
  const List* GetValues(const TKey1& key1, const TKey2& key2) const {
    // Shares the lookup above, which changes nothing; the result becomes const again on return.
    return const_cast<MultiKeyMultiValueDictionary*>(this)->GetValues(key1, key2);
  }

  // True also for a pair whose list is empty, since only the pointer is tested.
  bool ContainsKey(const TKey1& key1, const TKey2& key2) const { return GetValues(key1, key2); }
  bool Contains(const TKey1& key1, const TKey2& key2, const TValue& value) const {
    const Inner* inner = dicts.TryGetValue(key1);
    return inner && inner->Contains(key2, value);
  }
  bool ContainsValue(const TValue& value) const {
    for (int i = 0; i < dicts.Count(); ++i) {
      if (dicts.GetValueAt(i).ContainsValue(value)) return true;
    }
    return false;
  }

  bool Add(const TKey1& key1, const TKey2& key2, const TValue& value) {
    if (!dicts.ContainsKey(key1)) dicts.Add(key1, {});
    return dicts[key1].Add(key2, value);
  }
  // Drops the second key together with its list; the first key stays.
  bool Remove(const TKey1& key1, const TKey2& key2) {
    Inner* inner = dicts.TryGetValue(key1);
    return inner && inner->Remove(key2);
  }
  bool Remove(const TKey1& key1, const TKey2& key2, const TValue& value) {  // the keys stay
    Inner* inner = dicts.TryGetValue(key1);
    return inner && inner->Remove(key2, value);
  }
  bool RemoveValues(const TKey1& key1, const TKey2& key2) {  // the keys stay
    Inner* inner = dicts.TryGetValue(key1);
    return inner && inner->RemoveValues(key2);
  }
  // With both flags false all keys stay and only the lists are emptied. With just removeDicts
  // false the first keys stay, each with an empty inner dictionary.
  void Clear(bool removeLists = true, bool removeDicts = true) {
    for (int i = 0; i < dicts.Count(); ++i) dicts.GetValueAt(i).Clear(removeLists);
    if (removeDicts) dicts.Clear();
  }

  // Drops keys that hold nothing any more.
  void Trim() {
    // Backwards, so that removing one entry leaves the lower indexes still to come as they are.
    for (int i = dicts.Count() - 1; i >= 0; --i) {
      Inner& inner = dicts.GetValueAt(i);
      if (inner.Count() == 0) {
        dicts.RemoveAt(i);
        continue;
      }
      for (int j = inner.Count() - 1; j >= 0; --j) {
        if (inner.GetValuesAt(j).empty()) inner.RemoveAt(j);
      }
    }
  }

  int GetEntryCount() const {  // pairs of keys, also those without values
    int count = 0;
    for (int i = 0; i < dicts.Count(); ++i) count += dicts.GetValueAt(i).Count();
    return count;
  }
  int GetValueCount() const {
    int count = 0;
    ForEach([&](const TKey1&, const TKey2&, const List& list) {
      count += static_cast<int>(list.size());
      return true;
    });
    return count;
  }

  // `visit(key1, key2, list)` for each list that holds something, until one answers false.
  template <class Visit>
  void ForEach(Visit&& visit) const {
    for (int i = 0; i < dicts.Count(); ++i) {
      for (auto& [key2, list] : dicts.GetValueAt(i)) {
        if (!list.empty() && !visit(dicts.GetKeyAt(i), key2, list)) return;
      }
    }
  }
  // `visit(key1, key2, value)`, until one answers false.
  template <class Visit>
  void ForEachValue(Visit&& visit) const {
    // A false from the visitor ends this list's loop and, passed on through ForEach, the outer
    // loops as well.
    ForEach([&](const TKey1& key1, const TKey2& key2, const List& list) {
      // By index, because an iterator would not survive a visit that makes this list grow.
      for (size_t i = 0; i < list.size(); ++i) {
        if (!visit(key1, key2, list[i])) return false;
      }
      return true;
    });
  }

 private:
  ListDictionary<TKey1, Inner> dicts;
};
