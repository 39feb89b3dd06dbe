#pragma once
#include "base/OrderedMap.h"

template <class TKey, class TValue>
using SimpleKVPair = std::pair<TKey, TValue>;

// A map whose entries also have places that can be sorted and walked by number. Walking the container itself goes in
// the order in which the keys came, and may not add or remove; `Foreach` and loops over places may.
template <class TKey, class TValue>
class ListDictionary {
 public:
  using Entry = typename OrderedMap<TKey, TValue>::Entry;

  ListDictionary() = default;
  ListDictionary(ListDictionary&&) = default;
  ListDictionary& operator=(ListDictionary&&) = default;
  ListDictionary(const ListDictionary& other) {
    for (const Entry* entry : other.list) Add(entry->first, entry->second);
  }
  ListDictionary& operator=(const ListDictionary& other) { return *this = ListDictionary(other); }

  int Count() const { return static_cast<int>(list.size()); }
  bool ContainsKey(const TKey& key) const { return map.Has(key); }
  bool Contains(const TKey& key, const TValue& value) const {
    const TValue* found = map.Find(key);
    return found && *found == value;
  }
  bool ContainsValue(const TValue& value) const {
    return std::ranges::any_of(list, [&](const Entry* entry) { return entry->second == value; });
  }

  TValue& operator[](const TKey& key) { return map.Get(key); }  // throws for a missing key
  const TValue& operator[](const TKey& key) const { return map.Get(key); }
  TValue* TryGetValue(const TKey& key) { return map.Find(key); }
  const TValue* TryGetValue(const TKey& key) const { return map.Find(key); }
  const TKey& GetKeyAt(int index) const { return At(index, "index").first; }
  TValue& GetValueAt(int index) const { return At(index, "index").second; }

  void Add(const TKey& key, TValue value) {  // throws for a key that is there
    map.Add(key, std::move(value));
    list.push_back(&map.At(map.Size() - 1));
  }
  bool AddOrUpdate(const TKey& key, TValue value) {  // whether the key is new
    const bool added = map.Set(key, std::move(value));
    if (added) list.push_back(&map.At(map.Size() - 1));
    return added;
  }

  bool Remove(const TKey& key) {
    const TValue* value = map.Find(key);
    if (!value) return false;
    list.erase(std::ranges::find(list, value, [](const Entry* entry) { return &entry->second; }));
    return map.Remove(key);
  }
  void RemoveAt(int i) {
    const TKey key = At(i, "i").first;
    list.erase(list.begin() + i);
    map.Remove(key);
  }
  void Clear() {
    list.clear();
    map.Clear();
  }

  template <class Compare>
  void SortValues(Compare compare) {
    SortBy(list, [&](const Entry* a, const Entry* b) { return numbers::Before(compare, a->second, b->second); });
  }

  std::vector<TKey> KeyToList() const {
    std::vector<TKey> keys;
    for (const auto& [key, value] : map) keys.push_back(key);
    return keys;
  }
  std::vector<TValue> ValueToList() const {
    std::vector<TValue> values;
    for (const Entry* entry : list) values.push_back(entry->second);
    return values;
  }

  // By place, until `visit(key, value)` answers false.
  template <class Visit>
  void Foreach(Visit&& visit) const {
    for (size_t i = 0; i < list.size(); ++i) {
      if (!visit(list[i]->first, list[i]->second)) return;
    }
  }

  auto begin() { return map.begin(); }
  auto end() { return map.end(); }
  auto begin() const { return map.begin(); }
  auto end() const { return map.end(); }

 private:
  OrderedMap<TKey, TValue> map;
  std::vector<Entry*> list;

  Entry& At(int index, const char* parameter) const {
    if (index < 0 || index >= Count()) throw OutOfRange(parameter);
    return *list[index];
  }
};
