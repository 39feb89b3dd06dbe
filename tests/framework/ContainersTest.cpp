/*
 * Pins down the contracts of the framework's dictionaries, pools, id ranges and list helpers
 * through small worked cases. The dictionaries are followed through adding, changing and removing,
 * so the later expectations of a test rest on its earlier steps. The pools show what a returned
 * object looks like when it is handed out again. The id ranges run from a table of texts, with the
 * ids expected inside and outside.
 */
#include <gtest/gtest.h>

#include "base/Log.h"
#include "framework/containers/IdRange.h"
#include "framework/containers/ListPool.h"
#include "framework/containers/ListTools.h"
#include "framework/containers/MultiKeyMultiValueDictionary.h"

using Ints = std::vector<int>;

namespace {
// Reads by place, so it shows the order SortValues leaves, which KeyToList does not.
Ints Keys(const ListDictionary<int, int>& dictionary) {
  Ints keys;
  for (int i = 0; i < dictionary.Count(); ++i) keys.push_back(dictionary.GetKeyAt(i));
  return keys;
}
}

TEST(ListDictionary, KeepsPlacesInTheOrderOfAdding) {
  ListDictionary<int, int> dictionary;
  for (int key : {5, 3, 9}) dictionary.Add(key, key * 10);
  EXPECT_THROW(dictionary.Add(3, 1), BadArgument);
  // False means the key was there already: 3 keeps its place and only its value becomes 31.
  EXPECT_FALSE(dictionary.AddOrUpdate(3, 31));
  EXPECT_EQ(dictionary.ValueToList(), (Ints{50, 31, 90}));

  // Sorting by value turns 50, 31, 90 into 31, 50, 90, so the places now read 3, 5, 9, while
  // KeyToList stays in the order of adding.
  dictionary.SortValues(std::less());
  EXPECT_EQ(Keys(dictionary), (Ints{3, 5, 9}));
  EXPECT_EQ(dictionary.KeyToList(), (Ints{5, 3, 9}));
  EXPECT_EQ(dictionary[5], 50);

  EXPECT_TRUE(dictionary.Remove(3));
  EXPECT_FALSE(dictionary.Remove(3));
  EXPECT_TRUE(dictionary.AddOrUpdate(3, 30));
  // A key that was removed and added again goes to the end.
  EXPECT_EQ(Keys(dictionary), (Ints{5, 9, 3}));
  dictionary.RemoveAt(0);
  EXPECT_THROW(dictionary.RemoveAt(2), OutOfRange);
  EXPECT_THROW(dictionary.GetValueAt(-1), OutOfRange);
  EXPECT_THROW(dictionary[5], KeyNotFound);

  const auto copy = dictionary;
  dictionary.Clear();
  EXPECT_EQ(Keys(copy), (Ints{9, 3}));
  EXPECT_EQ(copy[9], 90);
}

TEST(ListDictionary, MayChangeWhileItIsWalkedByPlace) {
  ListDictionary<int, int> dictionary;
  for (int key : {1, 2, 3}) dictionary.Add(key, 0);
  Ints seen;
  // Foreach goes by place: removing 1 at place 0 moves 2 there, so place 1 gives 3 and 2 is
  // skipped. The 4 added meanwhile stands at place 2 and is still reached.
  dictionary.Foreach([&](int key, int) {
    seen.push_back(key);
    if (key == 1) dictionary.Remove(1);  // 2 moves into its place
    if (key == 3) dictionary.Add(4, 0);
    return key != 4;
  });
  EXPECT_EQ(seen, (Ints{1, 3, 4}));
}

TEST(MultiValueDictionary, HoldsDistinctValues) {
  MultiValueDictionary<int, int> dictionary;
  dictionary.AddRange(std::vector<SimpleKVPair<int, int>>{{1, 5}, {1, 5}, {2, 6}, {1, 4}});
  // The second {1, 5} is dropped, and values keep the order of adding.
  EXPECT_EQ(dictionary[1], (Ints{5, 4}));
  EXPECT_FALSE(dictionary.Remove(1, 6));
  EXPECT_TRUE(dictionary.Remove(2, 6));
  // Taking the last value leaves the key with an empty list. RemoveValues does the same, so Count
  // is still 2 until Remove(1) drops the key itself.
  EXPECT_TRUE(dictionary.ContainsKey(2));
  EXPECT_TRUE(dictionary.RemoveValues(1));
  EXPECT_EQ(dictionary.Count(), 2);
  EXPECT_TRUE(dictionary.Remove(1));
  EXPECT_EQ(dictionary.GetValues(1), nullptr);
}

TEST(MultiKeyMultiValueDictionary, TrimsWhatHoldsNothing) {
  MultiKeyMultiValueDictionary<int, int, std::string> index;
  index.Add(1, 2, "a");
  index.Add(1, 3, "b");
  index.Add(1, 3, "c");
  index.Add(4, 2, "a");
  index.Remove(1, 2, "a");
  index.Remove(4, 2, "a");
  // The pairs (1, 2), (1, 3) and (4, 2) still count although two are empty. Only Trim drops those
  // and leaves (1, 3).
  EXPECT_EQ(index.GetEntryCount(), 3);
  EXPECT_EQ(index.GetValueCount(), 2);
  index.Trim();
  EXPECT_EQ(index.GetEntryCount(), 1);

  std::string seen;
  // Returning false ends the walk, so "c" is not visited.
  index.ForEachValue([&](int, int, const std::string& value) { return (seen += value) != "b"; });
  EXPECT_EQ(seen, "b");
  EXPECT_EQ(index.GetValues(9, 9), nullptr);
}

TEST(ObjectPool, HandsOutWhatCameBackLast) {
  // The first function runs on Get, the second on Release: a returned value is set to 10 and
  // handed out again as 11.
  ObjectPool<int> pool([](int& value) { ++value; }, [](int& value) { value = 10; });
  auto a = pool.Get(), b = pool.Get();
  int* const first = a.get();
  pool.Release(b);
  pool.Release(a);
  EXPECT_EQ(pool.CountInactive(), 2);
  auto again = pool.Get();
  EXPECT_EQ(again.get(), first);
  EXPECT_EQ(*again, 11);
  EXPECT_EQ(pool.CountAll(), 2);
  EXPECT_EQ(pool.CountActive(), 1);
}

TEST(ListPool, GivesEmptyListsWithTheirStorage) {
  // The list goes back to the pool at the end of this statement, so the next Get can receive the
  // same storage, emptied.
  ListPool<int>::Get()->assign(100, 1);
  const auto list = ListPool<int>::Get();
  EXPECT_TRUE(list->empty());
  EXPECT_GE(list->capacity(), 100u);
}

TEST(IdRange, ReadsWhatTablesHold) {
  struct Case {
    const char* text;
    Ints inside, outside;
    int lower, upper;
  };
  // Odd texts are still read: "1-2-3" stops at 1-2, "5-" and "-6" are the single ids 5 and 6, and
  // "9-3" keeps its bounds but holds nothing. Texts without ids give bounds of 0 or -1 that are
  // not inside either.
  for (const auto& [text, inside, outside, lower, upper] : std::vector<Case>{
           {"1001-1005,1010", {1001, 1003, 1005, 1010}, {1000, 1006, 1009}, 1001, 1010},
           {"1-2-3", {1, 2}, {3}, 1, 2},
           {"5-,-6, +7 ", {5, 6, 7}, {-6}, 5, 7},
           {"9-3", {}, {3, 5, 9}, 9, 3},
           {"", {}, {0}, 0, 0},
           {",-,", {}, {0, -1}, -1, -1},
       }) {
    const auto range = IdRange::TryParse(text);
    ASSERT_TRUE(range) << text;
    for (int id : inside) EXPECT_TRUE(range->IdInRange(id)) << text << " " << id;
    for (int id : outside) EXPECT_FALSE(range->IdInRange(id)) << text << " " << id;
    EXPECT_EQ(range->LowerBound(), lower) << text;
    EXPECT_EQ(range->UpperBound(), upper) << text;
  }
  // One unreadable piece, or a number too large for an int, spoils the whole text.
  for (const char* broken : {"1,x", "1-x", "99999999999"}) EXPECT_FALSE(IdRange::TryParse(broken)) << broken;
}

TEST(ListTools, RemoveTheLastMatch) {
  Ints list{1, 2, 1, 3};
  // Only the 1 at index 2 goes; the one at index 0 stays.
  ListTools::RemoveLastEx(list, [](int value) { return value == 1; });
  EXPECT_EQ(list, (Ints{1, 2, 3}));
  ListTools::RemoveLastEx(list, [](int value) { return value == 7; });
  EXPECT_EQ(list.size(), 3u);
}
