/*
 * Searches lists of values, raw pointers and shared pointers by member and wanted value, and reads
 * rows of numbers out of text. A search without a match answers null, which FieldOr accepts in
 * turn, so the calls can be chained without a check between them.
 */
#include "base/Find.h"

#include "base/Cells.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

namespace {
enum class Rank { Sailor, Mate };
struct Hero {
  int id = 0, level = 0;
  int rank = 0;
};
}

TEST(Find, AnswersTheFirstThatFits) {
  std::vector<Hero> values = {{1, 5, 0}, {2, 5, 1}, {3, 7, 1}};
  // Both pairs must fit: the first hero has level 5 too but rank 0. An int member may be compared
  // with an enum value.
  EXPECT_EQ(Find(values, &Hero::level, 5, &Hero::rank, Rank::Mate), &values[1]);
  EXPECT_EQ(Find(values, &Hero::level, 6), nullptr);
  EXPECT_EQ(Find(values, [](const Hero& hero) { return hero.level > 5; })->id, 3);

  std::vector<std::shared_ptr<Hero>> shared = {std::make_shared<Hero>(values[0]), std::make_shared<Hero>(values[2])};
  EXPECT_EQ(Find(shared, &Hero::id, 3), shared[1]);
  EXPECT_EQ(Find(shared, &Hero::id, 2), nullptr);
  EXPECT_EQ(First(shared), shared[0]);
  EXPECT_EQ(Last(shared), shared[1]);
  EXPECT_EQ(Last(std::vector<Hero*>()), nullptr);
}

TEST(Find, AllAndLargestSeeTheWholeList) {
  Hero a{1, 5}, b{2, 7}, c{3, 5};
  const std::vector<Hero*> list = {&a, &b, &c};
  EXPECT_THAT(All(list, &Hero::level, 5), ElementsAre(&a, &c));
  EXPECT_EQ(Largest(list, &Hero::level, 0), 7);
  // The last argument is a lower bound for the answer, so 9 wins over the largest level 7.
  EXPECT_EQ(Largest(list, &Hero::level, 9), 9);
  EXPECT_EQ(FieldOr(&b, &Hero::level, 1), 7);
  EXPECT_EQ(FieldOr(Find(list, &Hero::id, 4), &Hero::level, 1), 1);
}

TEST(Cells, KeepWhatCanBeRead) {
  using Entry = std::tuple<int, double>;
  // A row needs exactly as many readable cells as there are types: "7" has too few, "1,2,3" too
  // many, and the x in "x,1" is no number.
  EXPECT_THAT((Cells<int, double>("12,0.05; 13 , 1;7;x,1;1,2,3;14,.5;")),
              ElementsAre(Entry(12, 0.05), Entry(13, 1), Entry(14, 0.5)));
  EXPECT_THAT((Cells<int, double>("")), ElementsAre());
  EXPECT_THAT(Numbers("3,, 7,x"), ElementsAre(3, 7));
}
