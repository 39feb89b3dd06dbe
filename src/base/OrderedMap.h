/*
 * Keeps the entries in an unordered map for lookup, and pointers to them in a vector for their
 * order. Whatever adds or removes a key must update both and raise `changes`, which a walk notes
 * when it is made and compares at each step. The pointers survive a rehash, since the map's nodes
 * stay where they are, and hold until their entry is erased.
 */
#pragma once
#include "base/Errors.h"
#include "base/Numbers.h"

#include <string>
#include <unordered_map>
#include <vector>

// A map that keeps the order in which its keys came; a new value keeps the old place. Entries never move in memory.
// A walk throws `InvalidOperation` at its next step after a key was added or removed.
template <class K, class V>
class OrderedMap {
  // `is_transparent` lets a map with `std::string` keys be searched by a `string_view` without
  // building a string.
  struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };
  static constexpr bool texts = std::is_same_v<K, std::string>;
  using Map = std::conditional_t<texts, std::unordered_map<K, V, TextHash, std::equal_to<>>, std::unordered_map<K, V>>;
  using Key = std::conditional_t<texts, std::string_view, const K&>;

 public:
  using Entry = std::pair<const K, V>;

  template <class E>
  class Walk {
   public:
    using value_type = Entry;
    using difference_type = std::ptrdiff_t;

    Walk() = default;
    Walk(const OrderedMap* map, size_t index) : map(map), index(index), changes(map->changes) {}
    // Does not look at `changes`, so the index must be below the size.
    E& operator*() const { return *map->order[index]; }
    E* operator->() const { return map->order[index]; }
    Walk& operator++() {
      // Checked only at the step, so a loop may remove an entry and then `break`. Removing in the
      // last round throws too, as the step comes before the comparison with the end.
      if (changes != map->changes) throw InvalidOperation("a map was changed while somebody walked through it");
      ++index;
      return *this;
    }
    Walk operator++(int) {
      auto old = *this;
      ++*this;
      return old;
    }
    bool operator==(const Walk& other) const { return index == other.index; }

   private:
    const OrderedMap* map = nullptr;
    size_t index = 0;
    uint32_t changes = 0;
  };

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> entries) {
    for (auto& [key, value] : entries) Set(key, value);
  }
  // Copied pointers would lead into the other map's nodes, so each entry is set anew, in order.
  OrderedMap(const OrderedMap& other) {
    for (auto& [key, value] : other) Set(key, value);
  }
  OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
  OrderedMap& operator=(OrderedMap other) noexcept {
    Swap(other);
    return *this;
  }

  size_t Size() const { return order.size(); }
  bool Empty() const { return order.empty(); }
  auto begin() { return Walk<Entry>(this, 0); }
  auto end() { return Walk<Entry>(this, order.size()); }
  auto begin() const { return Walk<const Entry>(this, 0); }
  auto end() const { return Walk<const Entry>(this, order.size()); }

  bool Has(Key key) const { return map.find(key) != map.end(); }
  V* Find(Key key) {
    auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
  }
  const V* Find(Key key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  V& Get(Key key) {
    if (auto value = Find(key)) return *value;
    throw KeyNotFound("the map does not have this key");
  }
  const V& Get(Key key) const { return const_cast<OrderedMap*>(this)->Get(key); }
  V GetOr(Key key, V other) const {
    auto value = Find(key);
    return value ? *value : std::move(other);
  }
  V& operator[](const K& key) {  // made blank where there is none
    auto [entry, added] = map.try_emplace(key);
    if (added) Append(*entry);
    return entry->second;
  }

  bool Set(const K& key, V value) {  // whether the key is new
    // A known key gets its value within the old node, so neither `order` nor a running walk is
    // disturbed.
    auto [entry, added] = map.insert_or_assign(key, std::move(value));
    if (added) Append(*entry);
    return added;
  }
  void Add(const K& key, V value) {
    // `try_emplace` leaves a present value alone, so the map is unchanged when this throws.
    auto [entry, added] = map.try_emplace(key, std::move(value));
    if (!added) throw BadArgument("the map has this key already");
    Append(*entry);
  }
  bool Remove(Key key) {
    auto found = map.find(key);
    if (found == map.end()) return false;
    // Searched by address from the front, so the cost grows with the size. This comes before
    // `map.erase`, which ends the entry and makes `found` invalid.
    order.erase(std::ranges::find(order, &*found));
    map.erase(found);
    ++changes;
    return true;
  }
  void Clear() {
    // Clearing an empty map does not disturb walks.
    if (!order.empty()) ++changes;
    order.clear();
    map.clear();
  }

  Entry& At(size_t index) const {  // by place
    if (index >= order.size()) throw OutOfRange("index");
    return *order[index];
  }
  void RemoveAt(size_t index) {
    // `At` throws on a bad index before anything is touched.
    map.erase(At(index).first);
    order.erase(order.begin() + index);
    ++changes;
  }
  // Only the pointers are rearranged. As a walk goes by index, one under way may meet an entry
  // twice or miss one.
  template <class Compare>
  void SortValues(Compare compare) {  // by a key of the value or by a comparison of two, as `SortBy`; a walk goes on
    SortBy(order, [&](const Entry* a, const Entry* b) { return numbers::Before(compare, a->second, b->second); });
  }

 private:
  Map map;
  std::vector<Entry*> order;
  uint32_t changes = 0;

  void Append(Entry& entry) {
    order.push_back(&entry);
    ++changes;
  }
  void Swap(OrderedMap& other) noexcept {
    map.swap(other.map);
    order.swap(other.order);
    // Raised, not swapped: a walk keeps the address of its map, which now has other entries, so
    // walks on either side must throw at their next step.
    ++changes, ++other.changes;
  }
};
