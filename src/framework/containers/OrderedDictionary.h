#pragma once
#include "base/Errors.h"
#include "base/Numbers.h"

#include <unordered_map>

// A map that also keeps its values in a row: in the order in which they came, or sorted, where a new value goes after
// its equals. Walking it visits the values.
template <class K, class V, class Hash = std::hash<K>, class Equal = std::equal_to<K>>
class OrderedDictionary {
 public:
  using Comparison = std::function<int(const V&, const V&)>;  // negative, zero or positive

  OrderedDictionary() = default;
  explicit OrderedDictionary(Comparison comparison) : comparison(std::move(comparison)) {}

  void Add(const K& key, V value) {  // nothing for a key that is there
    if (!map.try_emplace(key, value).second) return;
    const auto isBefore = [&](const V& a, const V& b) { return comparison(a, b) < 0; };
    const auto place = comparison ? std::upper_bound(list.begin(), list.end(), value, isBefore) : list.end();
    list.insert(place, std::move(value));
  }
  void Remove(const K& key) {
    const auto found = map.find(key);
    if (found == map.end()) return;
    list.erase(std::ranges::find(list, found->second));
    map.erase(found);
  }
  void Clear() {
    map.clear();
    list.clear();
  }

  int Count() const { return static_cast<int>(list.size()); }
  bool ContainsKey(const K& key) const { return map.contains(key); }
  bool ContainsValue(const V& value) const { return std::ranges::find(list, value) != list.end(); }
  const V& operator[](const K& key) const {
    const auto found = map.find(key);
    if (found == map.end()) throw KeyNotFound("the dictionary does not have this key");
    return found->second;
  }
  const V& GetByIndex(int index) const {
    if (index < 0 || index >= Count()) throw OutOfRange("index");
    return list[index];
  }
  V First() const { return list.empty() ? V() : list.front(); }  // a blank one where there is none

  void Sort() {
    if (comparison) Sort(comparison);
  }
  void Sort(const Comparison& by) {
    SortBy(list, [&](const V& a, const V& b) { return by(a, b) < 0; });
  }

  auto begin() const { return list.begin(); }
  auto end() const { return list.end(); }

 private:
  std::unordered_map<K, V, Hash, Equal> map;
  std::vector<V> list;
  Comparison comparison;
};
