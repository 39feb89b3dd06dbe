/*
 * Feeds small tab-separated texts to DaoBase<Sailor> and checks the rows, the lookups and the
 * wording of faults. The columns array tells which cell fills which field of Sailor, and a
 * TableShape adds the columns by which rows are found, so one text can be loaded under several
 * shapes. Load passes over five header lines and builds the rows, and the GetBy calls then answer
 * from them. Rows are handed out as pointers, some of which the tests keep across a second Load.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/Find.h"
#include "base/Log.h"
#include "base/The.h"
#include "tables/CellFaults.h"
#include "tables/DaoBase.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Sailor {
  int id = 0;
  int crew = 0;
  std::string_view name{};
  int64_t age = 0;
  float speed = 0;
  double weight = 0;
  std::span<const int> skills{};
  std::span<const std::string_view> titles{};
  int rank = 0;
};

// The number is the cell's position counted from 0, while messages count columns from 1: titles at
// 8 is reported as column 9. The flag set for rank lets a line end before that cell; without it an
// early end is a fault, as it is for titles.
constexpr TableColumn columns[] = {
    {"id", CellKind::Int, false, 0, offsetof(Sailor, id)},
    {"crew", CellKind::Int, false, 1, offsetof(Sailor, crew)},
    {"name", CellKind::Text, false, 2, offsetof(Sailor, name)},
    {"age", CellKind::Long, false, 3, offsetof(Sailor, age)},
    {"speed", CellKind::Float, false, 4, offsetof(Sailor, speed)},
    {"weight", CellKind::Double, false, 5, offsetof(Sailor, weight)},
    {"skills", CellKind::IntList, false, 6, offsetof(Sailor, skills)},
    {"titles", CellKind::TextList, false, 8, offsetof(Sailor, titles)},  // cell 7 is not read
    {"rank", CellKind::Int, true, 9, offsetof(Sailor, rank)},
};
// After the size come the column for GetById, the one for GetByOneIndex and, where a shape has it,
// the second half of the pair for GetByTwoIndex.
constexpr TableShape byCrew{"Sailor", columns, sizeof(Sailor), &columns[0], &columns[1]};
constexpr TableShape byName{"Sailor", columns, sizeof(Sailor), &columns[2], &columns[2]};
constexpr TableShape byCrewAndRank{"Sailor", columns, sizeof(Sailor), &columns[0], &columns[1], &columns[8]};
// Without a key column GetById finds nothing, and rows that share an id are reached as a group.
constexpr TableShape grouped{"Sailor", columns, sizeof(Sailor), nullptr, &columns[0]};

const std::string header = "not\tread\n\n\tat\nall\n\n";

std::vector<int> Ids(std::span<Sailor*> rows) {
  std::vector<int> ids;
  for (const Sailor* row : rows) ids.push_back(row->id);
  return ids;
}
}

TEST(RowTable, CellsFillFieldsByPosition) {
  DaoBase<Sailor> sailors(byCrew);
  // The byte order mark in front, the "?" in the unread cell and the extra cell after rank are all
  // passed over. An age of 9000000000 needs more than 32 bits, and "a&&&&b" has an empty text
  // between its two separators.
  ASSERT_TRUE(
      sailors.Load("\xEF\xBB\xBF" + header + "7\t-2\tAnne Bonny\t9000000000\t1.5\t-0.1\t3&&7&&12\t?\ta&&&&b\t4\tmore"));
  const Sailor& row = *sailors.GetById(7);
  EXPECT_EQ(row.crew, -2);
  EXPECT_EQ(row.name, "Anne Bonny");
  EXPECT_EQ(row.age, 9000000000);
  EXPECT_EQ(row.speed, 1.5f);
  EXPECT_EQ(row.weight, -0.1);
  EXPECT_THAT(row.skills, ElementsAre(3, 7, 12));
  EXPECT_THAT(row.titles, ElementsAre("a", "", "b"));
  EXPECT_EQ(row.rank, 4);
}

TEST(RowTable, EmptyCellsLeaveNothing) {
  DaoBase<Sailor> sailors(byCrew);
  // Eight tabs make nine cells, which reaches just to titles. The empty id counts as 0, so the row
  // is found under 0.
  ASSERT_TRUE(sailors.Load(header + "\t\t\t\t\t\t\t\t"));
  const Sailor& row = *sailors.GetById(0);
  EXPECT_EQ(row.name, "");
  EXPECT_EQ(row.skills.data(), nullptr);
  EXPECT_EQ(row.titles.data(), nullptr);
}

TEST(RowTable, LinesEndInThreeWays) {
  for (const std::string end : {"\n", "\r", "\r\n"}) {
    for (const std::string last : {"", "\n"}) {
      // "\r\n" has to count as one break. Taken as two, it would use up the five header lines by
      // the third of them, and rows would begin inside the header.
      std::string text = "1" + end + "2" + end + "3" + end + "4" + end + "5" + end;
      text += "1\t8\tAda\t\t\t\t\t\t" + end + "2\t8\tBob\t\t\t\t\t\t" + last;
      DaoBase<Sailor> sailors(byCrew);
      ASSERT_TRUE(sailors.Load(text));
      EXPECT_THAT(Ids(sailors.GetByOneIndex(8)), ElementsAre(1, 2));
    }
  }
}

TEST(RowTable, NumbersAreReadAsWrittenAnywhere) {
  // An empty optional stands for a text that Load must refuse. 2147483648 is one more than an int
  // holds and 1e999 is beyond a double, while 16777217 is merely too fine for a float and is
  // rounded to 16777216.
  const std::pair<std::string, std::optional<Sailor>> cases[] = {
      {"+5\t 6 \t\t-9223372036854775808\t1e3\t 2.5E-3 ",
       Sailor{.id = 5, .crew = 6, .age = INT64_MIN, .speed = 1000, .weight = 0.0025}},
      {"-2147483648\t007\t\t0\t.5\t1.", Sailor{.id = INT32_MIN, .crew = 7, .speed = 0.5, .weight = 1}},
      {"1\t2147483647\t\t0\t16777217\t0.1234567890123456789",
       Sailor{.id = 1, .crew = INT32_MAX, .speed = 16777216, .weight = 0.12345678901234568}},
      {"1\t2147483648\t\t0\t0\t0", {}},
      {"1\t1.0\t\t0\t0\t0", {}},
      {"1\t-\t\t0\t0\t0", {}},
      {"1\t0\t\t0\t1,5\t0", {}},
      {"1\t0\t\t0\t0\tnan", {}},
      {"1\t0\t\t0\t.\t0", {}},
      {"1\t0\t\t0\t0\t1e999", {}},
  };
  for (const auto& [cells, expected] : cases) {
    DaoBase<Sailor> sailors(byCrew);
    // The six cells of a case end at weight. Three more tabs add the empty cells up to titles,
    // without which each line would end too early.
    const auto result = sailors.Load(header + cells + "\t\t\t");
    ASSERT_EQ(result.has_value(), expected.has_value()) << cells;
    if (!expected) continue;
    const Sailor& row = *sailors.CacheList()[0];
    EXPECT_EQ(std::tie(row.id, row.crew, row.age, row.speed, row.weight),
              std::tie(expected->id, expected->crew, expected->age, expected->speed, expected->weight))
        << cells;
  }
}

TEST(RowTable, TheLastRowOfAKeyIsFoundAndAllStay) {
  DaoBase<Sailor> sailors(byCrew);
  // Key 1 comes twice: GetById gives the later row, while CacheList keeps both in the order of the
  // file.
  ASSERT_TRUE(sailors.Load(header + "1\t007\tA\t\t\t\t\t\t\n2\t7\tB\t\t\t\t\t\t\n1\t9\tC\t\t\t\t\t\t\n"));
  EXPECT_EQ(sailors.GetById(1)->name, "C");
  EXPECT_EQ(sailors.GetById(3), nullptr);
  EXPECT_EQ(sailors.GetById("1"), nullptr);
  EXPECT_THAT(Ids(sailors.CacheList()), ElementsAre(1, 2, 1));
  // An index over numbers also answers to text, and both forms reach the very same list, whereas
  // the key above does not. The cell "007" was read as the number 7, so only the plain spelling
  // "7" finds it.
  EXPECT_EQ(sailors.GetByOneIndex(7).data(), sailors.GetByOneIndex("7").data());
  EXPECT_THAT(Ids(sailors.GetByOneIndex("7")), ElementsAre(1, 2));
  EXPECT_THAT(sailors.GetByOneIndex("007"), IsEmpty());
  EXPECT_THAT(sailors.GetByOneIndex(8), IsEmpty());
  // This shape names no second column, so a pair has nothing to match.
  EXPECT_THAT(sailors.GetByTwoIndex(0, 7), IsEmpty());
}

TEST(RowTable, TextsPairsAndGroupsAreLookedUp) {
  const std::string text = header + "1\t3\t12\t\t\t\t\t\t\t5\n2\t3\tx\t\t\t\t\t\t\t6\n1\t3\t12\t\t\t\t\t\t\t5\n";
  DaoBase<Sailor> names(byName), pairs(byCrewAndRank), groups(grouped);
  ASSERT_TRUE(names.Load(text) && pairs.Load(text) && groups.Load(text));
  EXPECT_EQ(names.GetById("x")->id, 2);
  // The key of a text column is not found by a number, but the index on the same column takes 12
  // for "12".
  EXPECT_EQ(names.GetById(12), nullptr);
  EXPECT_EQ(names.GetByOneIndex(12).size(), 2);
  EXPECT_EQ(pairs.GetByTwoIndex(3, 5).size(), 2);
  EXPECT_THAT(Ids(pairs.GetByTwoIndex("3", "6")), ElementsAre(2));
  // The order within a pair counts: crew 3 with rank 5 is there twice, crew 5 with rank 3 not at
  // all.
  EXPECT_THAT(pairs.GetByTwoIndex(5, 3), IsEmpty());
  EXPECT_EQ(groups.GetById(1), nullptr);
  EXPECT_EQ(groups.GetByOneIndex(1).size(), 2);
}

// A row stays once its key was read, with the fields before the fault filled and those after it
// left empty: "x3" as crew costs row 2 its name, a bad skills cell does not. A row with an
// unreadable key, or a blank line, is dropped. The message tells the first fault and adds a count
// when more lines are faulty.
TEST(RowTable, ABadCellCostsTheRestOfItsRow) {
  const std::string good = "1\t2\tA\t\t\t\t\t\t\n", last = "\n3\t2\tC\t\t\t\t\t\t";
  struct Case {
    std::string line, reason;
    std::vector<int> ids;
    std::string_view name;  // of the row 2
  };
  const Case cases[] = {
      {"2\tx3\tB\t\t\t\t\t\t", "line 7, column 2: \"x3\" cannot be the int \"crew\"", {1, 2, 3}, ""},
      {"2\t3\tB\t\t\t\t1&&\t\t", "line 7, column 7: \"1&&\" cannot be the int[] \"skills\"", {1, 2, 3}, "B"},
      {"2\t3\tB\t\t\t\t\t", "line 7, column 9: the line ends before \"titles\"", {1, 2, 3}, "B"},
      {"?\t3\tB\t\t\t\t\t\t", "line 7, column 1: \"?\" cannot be the int \"id\"", {1, 3}, ""},
      {"", "line 7, column 2: the line ends before \"crew\"", {1, 3}, ""},
      {"\n?", "line 7, column 2: the line ends before \"crew\" (faulty lines: 2)", {1, 3}, ""},
  };
  for (const auto& [line, reason, ids, name] : cases) {
    DaoBase<Sailor> sailors(byCrew);
    ASSERT_TRUE(sailors.Load(header + "4\t1\tZ\t\t\t\t\t\t\n"));
    const Sailor* held = sailors.GetById(4);
    EXPECT_EQ(sailors.Load(header + good + line + last).error(), reason);
    EXPECT_THAT(Ids(sailors.CacheList()), testing::ElementsAreArray(ids)) << line;
    EXPECT_EQ(FieldOr(sailors.GetById(2), &Sailor::name, ""), name);
    // An empty id cell would count as 0, but a blank line must not leave a row under that key.
    EXPECT_EQ(sailors.GetById(0), nullptr);
    EXPECT_EQ(sailors.GetById(4), nullptr) << "the table before must not answer for this one";
    EXPECT_THAT(Ids(sailors.GetByOneIndex(2)), ElementsAre(1, 3));
    // A row pointer from the earlier table can still be read after the next Load, even though no
    // lookup gives that row any more.
    EXPECT_EQ(held->crew, 1);
  }
}

TEST(RowTable, TheSameTextAgainIsTheSameTable) {
  DaoBase<Sailor> sailors(byCrew);
  const std::string line = "1\t2\tA\t\t\t\t\t\t", broken = header + "1\tx";
  ASSERT_TRUE(sailors.Load(header + line));
  const Sailor* held = sailors.GetById(1);
  ASSERT_TRUE(sailors.Load(header + line));
  EXPECT_EQ(sailors.GetById(1), held) << "each login would take more memory";
  // A text that failed has to fail again: being the same as the last one must not pass for being
  // loaded.
  EXPECT_FALSE(sailors.Load(broken));
  EXPECT_FALSE(sailors.Load(broken));
}

TEST(RowTable, AnEmptyTextKeyHidesNoOtherRow) {
  DaoBase<Sailor> sailors(byName);
  // Name is both key and index here. The row without one is reported but stays in CacheList, and
  // the rows on either side are still found by their names.
  EXPECT_EQ(sailors.Load(header + "1\t\tA\t\t\t\t\t\t\n2\t\t\t\t\t\t\t\t\n3\t\tC\t\t\t\t\t\t").error(),
            "line 7, a text that rows are looked up by is empty");
  EXPECT_EQ(sailors.GetById("A")->id, 1);
  EXPECT_EQ(sailors.GetById("C")->id, 3);
  EXPECT_THAT(Ids(sailors.GetByOneIndex("C")), ElementsAre(3));
  EXPECT_EQ(sailors.CacheList().size(), 3);
}

TEST(RowTable, EmptyTablesAnswerNothing) {
  DaoBase<Sailor> sailors(byCrew);
  EXPECT_EQ(sailors.GetById(1), nullptr);
  // A text with fewer lines than the header, even an empty one, is a table without rows and not a
  // fault.
  for (const std::string& text : {std::string(), header, std::string("1\n2")}) {
    EXPECT_TRUE(sailors.Load(text));
    EXPECT_THAT(sailors.CacheList(), IsEmpty());
    EXPECT_EQ(sailors.GetById(1), nullptr);
    EXPECT_THAT(sailors.GetByOneIndex(1), IsEmpty());
  }
}

TEST(RowTable, DamagedFilesHarmNothing) {
  const std::string good = header + "7\t-2\tAnne\t9\t1.5\t-0.1\t3&&7\t?\ta&&b\t4\r\n8\t1\tBob\t\t\t\t\t\t\t\n";
  static constexpr std::string_view spice[] = {"\t", "\n", "\r", "&&",           "-", "9999999999",
                                               "1e", ".",  "\0", "\xEF\xBB\xBF", ""};
  // The seed is fixed, so a round that fails can be repeated with the same text.
  std::mt19937 random(1);
  const int rounds = std::getenv("LONG_TESTS") ? 300000 : 3000;
  for (int i = 0; i < rounds; ++i) {
    std::string text = good;
    for (int changes = 1 + random() % 4; changes > 0; --changes) {
      const size_t at = random() % text.size();
      // Takes out up to five characters and puts a piece in their place. Since "at" is below the
      // size, the divisor is at least 1, and four changes of five characters cannot use up the
      // text.
      text.replace(at, random() % std::min<size_t>(6, text.size() - at), spice[random() % std::size(spice)]);
    }
    DaoBase<Sailor> sailors(i % 2 ? byCrew : byName);
    (void)sailors.Load(text);
    // A name is part of a single line, so one longer than the whole text would mean a view that
    // reaches astray.
    for (const Sailor* row : sailors) ASSERT_LE(row->name.size(), text.size());
    (void)sailors.GetByOneIndex("-2");
  }
}

TEST(RowTable, AFaultInACellIsToldOnceWithItsPlace) {
  std::vector<std::string> lines;
  const int observer = Log::AddObserver([&](Log::Kind, const std::string& line) { lines.push_back(line); });
  DaoBase<Sailor> sailors(byCrew);
  ASSERT_TRUE(sailors.Load(header + "1\t2\tA\t\t\t\t\t\t\n7\t900\t1,x;2\t\t\t\t\t\t"));
  const Sailor* row = sailors.GetById(7);
  // The second time round repeats the same complaints, and the list below has each of them once.
  // The name cell still appears twice, because a different complaint about the same cell is a line
  // of its own.
  for (int time = 0; time < 2; ++time) {
    // The shortened view still points into the row's own text, so the message can name row 7 and
    // its column although only "x;2" is passed.
    BlameCell(row->name.substr(2), "is no number");
    EXPECT_EQ(HowMany(row, &Sailor::crew, 50), 50);
    EXPECT_EQ(HowMany(row->name, 60, 50), 50);
  }
  // A missing row and a negative number both count as 0, and neither adds a line to the list.
  EXPECT_EQ(HowMany(sailors.GetById(1), &Sailor::crew), 2);
  EXPECT_EQ(HowMany(sailors.GetById(9), &Sailor::crew), 0);
  EXPECT_EQ(HowMany(-3), 0);
  // These words lie in no loaded cell, so the line has no row or column to name.
  BlameCell("told by a server", "is no number");
  Log::RemoveObserver(observer);
  EndRun();
  EXPECT_THAT(
      lines, ElementsAre("Sailor 7, \"name\": \"x;2\" is no number", "Sailor 7, \"crew\": 900 is too many, 50 are made",
                         "Sailor 7, \"name\": 60 is too many, 50 are made", "\"told by a server\" is no number"));
}
