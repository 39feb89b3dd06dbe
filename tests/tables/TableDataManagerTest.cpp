/*
 * Runs TableDataManager::Init on texts held in memory and checks the tables, the callback and the
 * logged faults. The fixture puts a factory for Texts into TableSource::open, through which Init
 * gets its source. With threads the outcome comes later, so the test thread has to keep running
 * HandOver and Log until the callback arrives. The texts are set before Init, because the loading
 * threads read the same static map.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/HandOver.h"
#include "base/Log.h"
#include "base/The.h"
#include "tables/TableDataManager.h"
#include "tables/TableItem.h"
#include "tables/TableShip.h"
#include "tables/TableSource.h"
#include "tables/TableText.h"
#include "tables/TableTextBlo.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {
// An unknown table gives an empty text and so a table without rows; only the one named in missing
// has no text at all. The members are static because the tests never hold the instance that the
// factory makes.
struct Texts : TableSource {
  std::optional<std::string> Text(const std::string& table) override {
    if (table == missing) return std::nullopt;
    const auto text = texts.find(table);
    return text == texts.end() ? "" : "1\n2\n3\n4\n5\n" + text->second;
  }
  static inline std::map<std::string, std::string> texts;
  static inline std::string missing;
};

// Line(7, 60) is "7" with 59 tabs, so the cells after the id are there but empty.
std::string Line(int id, int cells) { return std::to_string(id) + std::string(cells - 1, '\t') + "\n"; }
}

struct TableDataManagerTest : testing::Test {
  TableDataManagerTest() {
    Texts::texts = {{"TableItem", Line(7, 60)}, {"TableShip", Line(8, 60)}};
    Texts::missing.clear();
    TableSource::open = [this](const std::string& bundle) {
      opened.push_back(bundle);
      return std::make_unique<Texts>();
    };
    observer = Log::AddObserver([this](Log::Kind, const std::string& line) { lines.push_back(line); });
  }
  ~TableDataManagerTest() override {
    Log::RemoveObserver(observer);
    TableSource::open = open;
    TableSource::ownTexts = ownTexts;
    EndRun();
    Log::Deliver();
  }

  // Gives up silently after 10000 rounds of at least a millisecond; the checks after it notice a
  // callback that never came.
  void WaitFor(const int& calls) {
    for (int i = 0; i < 10000 && !calls; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      HandOver::Run();
      Log::Deliver();
    }
  }

  // Both are initialised before the constructor body replaces the originals, so the destructor can
  // put those back. The factory set there captures this and must not outlive the test.
  const decltype(TableSource::open) open = TableSource::open;
  const decltype(TableSource::ownTexts) ownTexts = TableSource::ownTexts;
  std::vector<std::string> opened, lines;
  int observer;
};

TEST_F(TableDataManagerTest, LoadsAllTablesOnThreadsAndCallsBackOnce) {
  Texts::texts["TableItem"] += "x\n";
  Texts::missing = "TableHero";
  int calls = 0;
  const auto thread = std::this_thread::get_id();
  // Adds 1 only on the test's own thread, so a callback on a loading thread would leave the count
  // at 0.
  ASSERT_TRUE(TableDataManager::Init("TableData", true, [&] { calls += std::this_thread::get_id() == thread; }));
  EXPECT_FALSE(TableDataManager::IsLoaded());
  EXPECT_FALSE(TableDataManager::Init("TableData", true)) << "one load at a time";
  WaitFor(calls);
  // Runs once more so that a second callback still waiting would show in the count.
  HandOver::Run();
  EXPECT_EQ(calls, 1);
  EXPECT_TRUE(TableDataManager::IsLoaded());
  EXPECT_THAT(opened, ElementsAre("TableData.ab"));
  EXPECT_EQ(tableShipDao.GetById(8)->shipId, 8);
  EXPECT_EQ(tableItemDao.GetById(7)->itemId, 7);
  EXPECT_EQ(tableItemDao.CacheList().size(), 1);
  EXPECT_THAT(
      lines, Contains("Read data error TableItem.csv exception: line 7, column 1: \"x\" cannot be the int \"itemId\""));
  EXPECT_THAT(lines, Contains("Asset not found in bundle: TableHero from TableData.ab"));
}

TEST_F(TableDataManagerTest, LoadsInTurnUpToTheFirstFault) {
  // In turn, the first fault ends the load and is returned. On threads, faults are only logged and
  // the tables still count as loaded.
  const auto result = TableDataManager::Init("TableData", false);
  EXPECT_THAT(result.error(), HasSubstr("TableConfig.csv: line 6: the file ends before"))
      << "constants need their lines";
  EXPECT_FALSE(TableDataManager::IsLoaded());
}

TEST_F(TableDataManagerTest, WhereAPublisherHasNoWordsTheClientsOwnStay) {
  TableSource::ownTexts = [] { return "1\n2\n3\n4\n5\nours\tOurs\nboth\tOurs\nblank\tOurs\nbroken\tOurs"; };
  // An empty cell is an answer too, so "blank" stays empty, while the line that stops before its
  // text falls back to the client's own.
  Texts::texts["TableText"] = "theirs\tTheirs\r\nboth\tTheirs\r\nblank\t\r\nbroken";
  int calls = 0;
  ASSERT_TRUE(TableDataManager::Init("TableData", true, [&] { ++calls; }));
  WaitFor(calls);
  EXPECT_THAT((std::vector{T("ours"), T("theirs"), T("both"), T("blank"), T("broken")}),
              ElementsAre("Ours", "Theirs", "Theirs", "", "Ours"));
  EXPECT_FALSE(tableTextDao.GetById("ours")) << "who asks for a publisher's row gets no other";
  EXPECT_THAT(lines, Contains(HasSubstr("TableText.csv exception: line 9, column 2: the line ends before \"text\"")));
}
