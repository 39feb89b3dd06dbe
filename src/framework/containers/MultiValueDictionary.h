#pragma once
#include "framework/containers/ListDictionary.h"

// Several distinct values under each key, in the order of adding. A key may stay with an empty list. The lists are
// the container's own: who changes one keeps its values distinct.
template <class TKey, class TValue>
class MultiValueDictionary {
 public:
  using List = std::vector<TValue>;

  int Count() const { return lists.Count(); }
  bool ContainsKey(const TKey& key) const { return lists.ContainsKey(key); }
  bool Contains(const TKey& key, const TValue& value) const {
    const List* list = GetValues(key);
    return list && std::ranges::find(*list, value) != list->end();
  }
  bool ContainsValue(const TValue& value) const {
    for (int i = 0; i < Count(); ++i) {
      if (std::ranges::find(GetValuesAt(i), value) != GetValuesAt(i).end()) return true;
    }
    return false;
  }

  List& operator[](const TKey& key) { return lists[key]; }  // throws for a missing key
  List* GetValues(const TKey& key) { return lists.TryGetValue(key); }
  const List* GetValues(const TKey& key) const { return lists.TryGetValue(key); }
  List& GetValuesAt(int index) const { return lists.GetValueAt(index); }

  bool Add(const TKey& key, const TValue& value) {  // false where the key has this value already
    if (!ContainsKey(key)) lists.Add(key, {});
    if (Contains(key, value)) return false;
    lists[key].push_back(value);
    return true;
  }
  template <class Pairs>
  void AddRange(const Pairs& entries) {
    for (const auto& [key, value] : entries) Add(key, value);
  }

  bool Remove(const TKey& key) { return lists.Remove(key); }
  bool Remove(const TKey& key, const TValue& value) {  // the key stays
    List* list = GetValues(key);
    if (!list) return false;
    const auto found = std::ranges::find(*list, value);
    if (found == list->end()) return false;
    list->erase(found);
    return true;
  }
  bool RemoveValues(const TKey& key) {  // the key stays
    List* list = GetValues(key);
    if (list) list->clear();
    return list;
  }
  void RemoveAt(int index) { lists.RemoveAt(index); }
  void Clear(bool removeLists = true) {
    for (auto& [key, list] : lists) list.clear();
    if (removeLists) lists.Clear();
  }

  auto begin() { return lists.begin(); }
  auto end() { return lists.end(); }
  auto begin() const { return lists.begin(); }
  auto end() const { return lists.end(); }

 private:
  ListDictionary<TKey, List> lists;
};
