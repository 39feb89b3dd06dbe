/*
 * Checks number conversion, sorting and the random source. Conversions answer with a limit or zero
 * where a plain cast would be undefined, and sorting has to survive comparisons that no strict
 * ordering would allow. The sorting test draws from the same Random whose seeding is checked at
 * the end.
 */
#include "base/Numbers.h"
#include "base/Random.h"

#include <gmock/gmock.h>

namespace {
TEST(Numbers, AreCutRoundedAndDivided) {
  EXPECT_EQ(ToInt(-2.9), -2);
  EXPECT_EQ(ToInt(1e20), INT32_MAX);
  EXPECT_EQ(ToInt<int64_t>(-1e20), INT64_MIN);
  EXPECT_EQ(ToInt(NAN), 0);
  // Halves go to the even neighbour: 2.5 to 2, -3.5 to -4.
  EXPECT_EQ(Round(2.5f), 2);
  EXPECT_EQ(Round(-3.5), -4);
  EXPECT_EQ(Ratio(1, 4), 0.25f);
  EXPECT_EQ(Ratio(1, 0), 0);
}

TEST(SortBy, IsStableWithKeysAndComparisons) {
  struct Hero {
    int level;
    std::string name;
  };
  std::vector<Hero> heroes{{3, "a"}, {1, "b"}, {3, "c"}, {1, "d"}, {2, "e"}};
  auto names = [&] {
    std::string all;
    for (auto& hero : heroes) all += hero.name;
    return all;
  };
  SortBy(heroes, &Hero::level);
  EXPECT_EQ(names(), "bdeac");
  // A comparison may return a signed difference instead of a bool. Equal levels keep their present
  // order, so a stays before c and b before d.
  SortBy(heroes, [](auto& a, auto& b) { return b.level - a.level; });
  EXPECT_EQ(names(), "acebd");
}

TEST(SortBy, KeepsAllWhenTheComparisonContradictsItself) {
  std::vector<int> list(1000);
  std::iota(list.begin(), list.end(), 0);
  // Such a comparison is undefined behaviour for std::sort. Here the order afterwards is open, but
  // the final sort must find each number from 0 to 999 exactly once.
  SortBy(list, [](int, int) { return true; });
  SortBy(list, [](int, int) { return Random::Int(-1, 2); });
  SortBy(list, std::less<>());
  for (int i = 0; i < 1000; ++i) ASSERT_EQ(list[i], i);
}

TEST(Random, RepeatsItselfAndKeepsItsRange) {
  auto draw = [] {
    Random::Seed(7);
    std::vector<int> numbers;
    for (int i = 0; i < 200; ++i) numbers.push_back(Random::Int(-2, 3));
    return numbers;
  };
  auto numbers = draw();
  EXPECT_EQ(numbers, draw());
  // The upper end 3 is excluded. 200 draws are plenty for the five possible values to turn up.
  EXPECT_THAT(std::set(numbers.begin(), numbers.end()), testing::ElementsAre(-2, -1, 0, 1, 2));
  EXPECT_EQ(Random::Int(4, 4), 4);
  // An empty or reversed range answers its first argument.
  EXPECT_EQ(Random::Int(4, 1), 4);
}
}
