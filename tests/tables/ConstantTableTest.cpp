#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/Log.h"
#include "tables/TableConfig.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
struct Limits {
  static inline int friends = 100;
  static inline std::string_view title = "Captain";
  static inline std::span<const float> steps{};
  static inline std::span<const std::string_view> names{};
  static inline float speed = 0.5f;
};
constexpr Constant constants[] = {
    {"friends", CellKind::Int, &Limits::friends},   {"title", CellKind::Text, &Limits::title},
    {"steps", CellKind::FloatList, &Limits::steps}, {"names", CellKind::TextList, &Limits::names},
    {"speed", CellKind::Float, &Limits::speed},
};
const std::string header = "1\n2\n3\n4\n5\n";
}

TEST(ConstantTable, LinesGiveTheirSecondCellInOrder) {
  ConstantTable table("Limits", constants);
  // Neither the first cells "any" and "x" nor the surplus last line matter: only the position of a
  // line decides which constant it fills.
  ASSERT_TRUE(table.Load(header + "any\t7\t8\n\t\nx\t1&&2.5\nx\t\n\t2\nmore\tlines"));
  EXPECT_EQ(Limits::friends, 7);
  EXPECT_EQ(Limits::title, "");
  EXPECT_NE(Limits::title.data(), nullptr);
  EXPECT_THAT(Limits::steps, ElementsAre(1, 2.5));
  // An empty cell gives a text list with one empty text, unlike the columns of a row table, where
  // such a list stays without data.
  EXPECT_THAT(Limits::names, ElementsAre(""));
  EXPECT_EQ(Limits::speed, 2);
}

TEST(ConstantTable, ABadCellKeepsWhatItsConstantHad) {
  ConstantTable table("Limits", constants);
  ASSERT_TRUE(table.Load(header + "\t1\n\tA\n\t1\n\ta\n\t1"));
  const std::pair<std::string, std::string> cases[] = {
      {"\t2\n\tB\n\t1&&\n\tb\n\t2", "line 8, column 2: \"1&&\" cannot be the float[] \"steps\""},
      {"\t3\n\tC\nsteps\n\tb\n\t2", "line 8, column 2: the line ends before the value of \"steps\""},
      {"\t4\n\tD", "line 8: the file ends before \"steps\""},
      {"\t\n", "line 6, column 2: \"\" cannot be the int \"friends\" (faulty lines: 2)"},
  };
  for (const auto& [lines, reason] : cases) EXPECT_EQ(table.Load(header + lines).error(), reason);
  EXPECT_EQ(Limits::friends, 4);
  EXPECT_EQ(Limits::title, "D");
  EXPECT_THAT(Limits::steps, ElementsAre(1));
  EXPECT_EQ(Limits::speed, 2);
}

TEST(ConstantTable, AMissingLineIsNoticed) {
  std::vector<std::string> warnings;
  const int observer = Log::AddObserver([&](Log::Kind kind, const std::string& line) {
    if (kind == Log::Kind::Warning) warnings.push_back(line);
  });
  ConstantTable table("Limits", constants);
  // Four lines cannot fill five constants, so Load fails. The name in the first cell tells where
  // the shift began, and only that first line is warned about, though the later ones are shifted
  // too.
  EXPECT_FALSE(table.Load(header + "title\t1\nsteps\t2\nnames\t3\nspeed\t4"));
  Log::RemoveObserver(observer);
  EXPECT_THAT(warnings, ElementsAre(HasSubstr("line 6: \"title\" stands where \"friends\" belongs")));
}

TEST(ConstantTable, ConstantsHaveValuesFromTheStart) {
  EXPECT_EQ(TableConfig::heroMaxLevel, 100);
  EXPECT_EQ(TableConfig::highQulityShadow, "1024,8,1");
  EXPECT_THAT(TableConfig::MemoryLevelDefine, ElementsAre(1100, 2100, 3300));
  EXPECT_EQ(TableConfig::MedicineLevelIcon.size(), 6);
}
