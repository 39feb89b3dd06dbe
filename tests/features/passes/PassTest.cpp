/*
 * Tests two passes: the sea pass, whose state lives in the BattlePassData singleton behind
 * UISeaPassPage, and the festival pass, which FestivalPass computes and SVPassPage shows. Some
 * tests play the page against the local server and others ask the data directly. Each has a free
 * and a paid side, and a claim may only be offered where a reward is reached, present and not yet
 * taken.
 */
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameUserData.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/festival_pass/FestivalPass.h"
#include "features/player/CaptainTest.h"
#include "features/tasks/DailyActivityManager.h"
#include "kit/GivenRows.h"
#include "protocol/daily.h"
#include "queries/SVPassBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableFestivalBattlePassLevel.h"
#include "tables/TableGameModuleTarget.h"

namespace {
struct Passes : CaptainTest {
  static BattlePassData& Pass() { return BattlePassData::Instance(); }
};

TEST_F(Passes, PayEachLevelOnceAndMoreToWhoHasBoughtThem) {
  Open("UISeaPassPage");
  Advance(0.5);
  ASSERT_EQ(Pass().curLv, 6);
  Tap("UISeaPassPage/oneKeyGetAward");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(1);
  EXPECT_FALSE(FindShown("oneKeyGetAward"));
  EXPECT_FALSE(FindShown("receiveBtn"));

  Tap("UISeaPassPage/buyPassBtn");
  Advance(0.5);
  // Buying shows gifts as well, and their page has to go before the buttons below can be looked
  // at.
  ClosePage("GetPage");
  Advance(1);
  EXPECT_EQ(Pass().curType, 1);
  EXPECT_TRUE(FindShown("receiveBtn")) << "the paid rewards of the levels before";
  EXPECT_FALSE(FindShown("buyPassBtn"));
}

TEST_F(Passes, RiseWithTasks) {
  Open("UISeaPassPage");
  Advance(0.5);
  Tap("itemClone2");
  Advance(0.5);
  Tap("dailyTasks/scroll/canReceiveObj");
  Advance(4);
  ASSERT_TRUE(server.Last<msg::CSGetTaskReward>());
  EXPECT_EQ(server.Last<msg::CSGetTaskReward>()->taskType, 2);
  // One claim has to arrive in three places: the pass, the day's activity and the label.
  EXPECT_EQ(Pass().curExp, 70);
  EXPECT_EQ(Pass().curActive, 70);
  EXPECT_EQ(FindShown("curPoints")->Get<Text>()->GetText(), "70");
}

TEST_F(Passes, SellLevels) {
  // These values serve only the two prices below. Opening the page afterwards asks the server for
  // the state of the sample player.
  Pass().curLv = 5;
  Pass().curExp = 40;
  Given(TableConfig::NavigationPassExpExchange, 10);
  for (int level = 1; level <= 9; ++level) Pass().levelItems.push_back(msg::NavigationPassLevelItem{level, level});
  EXPECT_EQ(Pass().PriceOfLevels(8), 26);
  // The level already reached costs nothing.
  EXPECT_EQ(Pass().PriceOfLevels(5), 0);

  Open("UISeaPassPage");
  Advance(0.5);
  Tap("buyLevelBtn");
  Advance(0.3);
  Tap("okBtn");
  Advance(3);
  // buyNum is the level to reach and not how many are bought: the pass ends at 7.
  EXPECT_EQ(server.Last<msg::CSBuyLevel>()->buyNum, 7);
  EXPECT_EQ(Pass().curLv, 7);
}

TEST_F(Passes, KnowWhatIsOpenToday) {
  // Target 1 hangs on activity 5, target 2 on none, and 3 has no row. Only the first can be shut
  // by the list of activities, and before a list has come it counts as open.
  GivenRows(tableGameModuleTargetDao, {{.id = 1, .activityId = 5}, {.id = 2}});
  EXPECT_TRUE(Pass().GetOpenStateById(1));
  Push(msg::SCGetDailyActivityList{
      .itemList = {msg::DailyActivityInfo{.moduleIndex = 5, .activityType = 5, .isSysOpen = 1}}});
  EXPECT_FALSE(Pass().GetOpenStateById(1));
  EXPECT_TRUE(Pass().GetOpenStateById(2));
  EXPECT_TRUE(Pass().GetOpenStateById(3));
}

TEST_F(Passes, FestivalsPayTheirLastLevelAgainAndAgain) {
  FestivalPass pass;  // 13 is the last level, with shares of 200
  pass.Enter({.festivalPassId = 1, .currLevel = 12, .currExp = 500});
  const auto loop = [&] { return pass.Track().back(); };
  // 500 points are two full shares of 200 and 100 towards the next. The bar shows the 100, and the
  // gift of the last level is doubled for the two shares.
  EXPECT_EQ(pass.ShownExp(), 100);
  EXPECT_EQ(loop().ReadyLane(), FestivalPass::Free);
  const int once = CommonMethod::ParseItemBase(SVPassBlo::GetLevelConfs(1).back()->levelReward)[0]->num;
  EXPECT_EQ(loop().lanes[0].items[0]->num, 2 * once);

  // With all 500 noted as taken no lane is ready (-1), and the gift falls back to a single share.
  pass.NoteLoopTaken(500);
  pass.SetProgress(12, 500);
  EXPECT_EQ(loop().ReadyLane(), -1);
  EXPECT_EQ(loop().lanes[0].items[0]->num, once);

  // What was taken is kept for each lane, so the paid one still has its shares after the free one
  // was emptied.
  pass.Unlock(FestivalPass::Money, true);
  pass.SetProgress(12, 500);
  EXPECT_EQ(loop().ReadyLane(), FestivalPass::Money) << "its shares were never claimed";
  EXPECT_EQ(pass.Track()[0].ReadyLane(), FestivalPass::Free);
}

TEST_F(Passes, HaveNoClaimWhereThereIsNothing) {
  // Level 1 has a gift only in the paid lane and level 2 only in the free one. The player is at
  // level 1 and has not paid, so nothing can be claimed, although the server sends a freeState of
  // 1 for level 1.
  GivenRows(tableFestivalBattlePassLevelDao, {{.id = 1, .sessionId = 1, .passLevel = 1, .moneyLevelReward = "4,0,10"},
                                              {.id = 2, .sessionId = 1, .passLevel = 2, .levelReward = "4,0,10"}});
  server.Answer([](const msg::CSEnterFestivalPass&) {
    return msg::SCEnterFestivalPass{
        .festivalPassId = 1, .currLevel = 1, .levelItems = {msg::FestivalPassLevelItem{.level = 1, .freeState = 1}}};
  });
  Open("SVPass/SVPassPage");
  Advance(0.5);
  EXPECT_TRUE(FindShown("track/lanes"));
  EXPECT_FALSE(FindShown("receiveBtn") || FindShown("oneKeyBtn"));
}

TEST_F(Passes, OfFestivalsAreUnlockedAndClaimed) {
  const auto isLit = [] { return RedPoints().GetStateByType("FESTIVAL_PASS_LEVEL"); };
  ASSERT_TRUE(isLit());
  Open("SVPass/SVPassPage");
  Advance(0.5);
  EXPECT_TRUE(isLit()) << "a look takes nothing";
  // The content moves left to bring later levels into view, hence the negative x.
  EXPECT_LT(FindShown("track/scroll")->Get<ScrollView>()->Content().Anchored().x, 0) << "the player's level is in view";
  Tap("diamondBtnObj");
  Advance(0.5);
  Tap("BtnOK");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSFestivalPassBuyPass>());
  EXPECT_TRUE(FindShown("diamondUnlock"));
  // Takes everything at once. Only with nothing left may the button and the red point go out.
  Tap("oneKeyBtn");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(1);
  EXPECT_FALSE(FindShown("oneKeyBtn"));
  EXPECT_FALSE(isLit());
}
}
