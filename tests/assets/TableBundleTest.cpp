#include "kit/game/GivenAssets.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "tables/TableDataManager.h"
#include "tables/TableHero.h"
#include "tables/TableSource.h"

struct TableBundleTest : Play {
  const decltype(TableSource::open) before = TableSource::open;
  void TearDown() override {
    TableSource::open = before;
    EmptyTables();
    Play::TearDown();
  }
};

TEST_F(TableBundleTest, AllTablesComeOutOfOneBundleWhileFramesGoOn) {
  GivenAssets();
  int calls = 0;
  ASSERT_TRUE(TableDataManager::Init("TableData", true, [&] { ++calls; }));
  for (int i = 0; i < 30000 && !calls; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    Frames(1);
  }
  ASSERT_EQ(calls, 1);
  EXPECT_EQ(tableHeroDao.GetById(112001)->heroName, "Mira Castell");
}
