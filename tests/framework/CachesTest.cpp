/*
 * Checks three small containers at their edges, such as empty, full, over the limit, a missing key
 * or a change during iteration, by comparing their order, their counts and what they throw.
 */
#include <gtest/gtest.h>

#include "framework/containers/Deque.h"
#include "framework/containers/LruCache.h"
#include "framework/containers/OrderedDictionary.h"
#include "framework/containers/SimpleObjectPool.h"

TEST(Deque, KeepsItsOrderAroundTheRing) {
  Deque<int> deque;
  for (const int i : {1, 2, 3}) deque.PushBack(i);
  EXPECT_EQ(deque.PopFront() + deque.PopFront(), 3);
  for (const int i : {4, 5, 6}) deque.PushBack(i);
  // Three items went into slots 0 to 2 and two came out, leaving the head at 2. Then 4 takes slot
  // 3, and 5 and 6 wrap to 0 and 1, so head and tail meet with the ring full.
  EXPECT_EQ(deque.ToString(), "Count=4, capacity=4, head=2, tail=2\n     items=[3, 4, 5, 6]");
  deque.RemoveAt(0);
  EXPECT_EQ(deque.PopBack(), 6);
  EXPECT_EQ(deque.Front(), 4);
  EXPECT_EQ(deque.Back(), 5);
  EXPECT_EQ(deque[2], 0);
  EXPECT_TRUE(deque.Contains(5) && !deque.Contains(6));
  EXPECT_THROW(deque.RemoveAt(2), OutOfRange);
  EXPECT_THROW(for (const int i : deque) deque.PushBack(i), InvalidOperation);
  deque.Clear();
  EXPECT_THROW(deque.PopFront(), InvalidOperation);
  EXPECT_THROW(deque.PopBack(), InvalidOperation);
  EXPECT_EQ(ArrayTools::EnsureCapacity(256, 257), 512);
  EXPECT_EQ(ArrayTools::EnsureCapacity(257, 258), 513);
}

TEST(LruCache, DropsWhatIsOldAndUnused) {
  struct Item : UnManagedPoolObj {
    Item(std::string name, std::string& released) : name(std::move(name)), released(released) {}
    std::string path() const override { return name; }
    void OnRelease() override { released += name; }
    std::string name;
    std::string& released;
  };
  std::string released;
  LruCache<std::string, Item> cache(2);
  const auto add = [&](const std::string& name) {
    const auto item = std::make_shared<Item>(name, released);
    cache.Add(name, item);
    return item;
  };
  const auto a = std::make_shared<Item>("a", released);
  a->AddReference();
  cache.Add("a", a);
  add("b");
  add("c");
  // The oldest, a, is still referenced, so nothing is dropped and the limit of 2 is exceeded; b
  // isn't taken in its place.
  EXPECT_EQ(cache.Count(), 3);
  a->RemoveReference();
  const auto d = add("d");
  EXPECT_EQ(released, "a");
  // The lookup makes b recent, so c is the one to go when e comes.
  cache.TryGetValue("b");
  add("e");
  EXPECT_EQ(released, "ac");
  d->AddReference();
  WebTools::RemoveFromCache(cache, d.get());
  EXPECT_EQ(released, "acd");
  EXPECT_THROW(cache.Remove("d"), KeyNotFound);
  cache.TrimExcess();
  EXPECT_EQ(cache.Count(), 0);
}

TEST(OrderedDictionary, KeepsValuesInARowOrSorted) {
  OrderedDictionary<std::string, int> plain;
  EXPECT_EQ(plain.First(), 0);
  plain.Add("b", 2);
  plain.Add("a", 1);
  // A second b is ignored: the value stays 2 and keeps its place.
  plain.Add("b", 7);
  EXPECT_EQ(std::vector(plain.begin(), plain.end()), (std::vector{2, 1}));
  EXPECT_THROW(plain["c"], KeyNotFound);

  using Text = std::string;
  OrderedDictionary<int, Text> sorted([](const Text& a, const Text& b) { return a[0] - b[0]; });
  for (const Text text : {"5", "1", "3a", "3b"}) sorted.Add(sorted.Count(), text);
  EXPECT_EQ(std::vector(sorted.begin(), sorted.end()), (std::vector<Text>{"1", "3a", "3b", "5"}));
  // The key is the count at insertion, so 2 is "3a", whatever its sorted place.
  sorted.Remove(2);
  EXPECT_EQ(sorted.GetByIndex(1), "3b");
}
