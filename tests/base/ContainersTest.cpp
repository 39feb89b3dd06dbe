#include "base/Any.h"
#include "base/HandOver.h"
#include "base/OrderedMap.h"
#include "base/Text.h"

#include <gtest/gtest.h>

namespace {
struct Animal : Object {};
struct Dog : Animal {};
struct Cat : Animal {};

TEST(Any, MatchesTheExactTypeOfValuesAndBasesOfObjects) {
  EXPECT_EQ(Any(3).Get<int>(), 3);
  EXPECT_FALSE(Any(3).Is<int64_t>());
  EXPECT_THROW(Any("x").Get<int>(), InvalidCast);
  EXPECT_EQ(Any("x").Get<std::string>(), "x");
  EXPECT_EQ(Any(3).GetOr(2.5f), 2.5f);
  EXPECT_FALSE(Any().Is<int>());
  EXPECT_EQ(Any(std::vector{1, 2}).Get<std::vector<int>>().size(), 2u);

  auto dog = std::make_unique<Dog>();
  Any any = dog.get();
  EXPECT_EQ(any.Get<Animal>(), dog.get());
  EXPECT_EQ(any.Get<Handle<Dog>>(), dog.get());
  EXPECT_FALSE(any.Is<Cat>());
  dog.reset();
  EXPECT_FALSE(any.Get<Animal>());
}

std::string Keys(const OrderedMap<std::string, int>& map) {
  std::string keys;
  for (auto& [key, value] : map) keys += key;
  return keys;
}

TEST(OrderedMap, KeepsTheOrderOfItsKeys) {
  OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}};
  EXPECT_FALSE(map.Set("c", 9));
  map["d"] = 0;
  EXPECT_EQ(Keys(map), "cabd");
  map.Remove("a");
  auto copy = map;
  copy.RemoveAt(0);
  EXPECT_EQ(Keys(map) + "|" + Keys(copy), "cbd|bd");
  map.SortValues(std::less<>());
  EXPECT_EQ(Keys(map), "dbc");
  EXPECT_EQ(map.At(2).second, 9);
  EXPECT_THROW(map.Add("b", 1), BadArgument);
  EXPECT_THROW(map.Get("a"), KeyNotFound);
  EXPECT_THROW(map.At(3), OutOfRange);
}

TEST(OrderedMap, AWalkEndsWhenKeysComeOrGo) {
  OrderedMap<int, int> map{{1, 1}, {2, 2}};
  for (auto& [key, value] : map) map.Set(key, 5);
  EXPECT_THROW(for (auto& [key, value] : map) map.Set(key + 10, 0), InvalidOperation);
  EXPECT_THROW(for (auto& entry : map) map.Remove(entry.first), InvalidOperation);
}

TEST(HandOver, RunsWhatOtherThreadsAdded) {
  int sum = 0;
  std::jthread([&] { HandOver::Add([&] { sum += 1; }); }).join();
  HandOver::Add([&] { HandOver::Add([&] { sum += 10; }); });
  EXPECT_EQ(sum, 0);
  HandOver::Run();
  EXPECT_EQ(sum, 1);
  HandOver::Run();
  EXPECT_EQ(sum, 11);
}
}
