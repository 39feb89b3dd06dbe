/*
 * Tests the hub itself: which tabs it builds from the server's list, which one it opens, and which
 * request goes out for an activity. Most tests set the server's answers first, open the hub, then
 * read the tabs and the content shown. The last two work without the page and call the net layer
 * or push a message directly.
 */
#include "engine/lists/ScrollView.h"
#include "features/welfare/ActivityDataNet.h"
#include "features/welfare/Events.h"
#include "features/welfare/NewActivityEnjinParam.h"
#include "features/welfare/WelfareHubPage.h"
#include "framework/switches/SwitchManager.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Activities.h"
#include "protocol/gift.h"
#include "protocol/player_return.h"
#include "protocol/system.h"
#include "protocol/welfare.h"
#include "tables/TableActivityEntrance.h"
#include "tables/TableConfig.h"
#include "tables/TableSwitchCondition.h"

namespace {
using Activity = msg::ActivityType;

TEST_F(WelfareHubPage, ShowsTheActivityThatWasAskedForAndPaysItsStepsOnce) {
  OpenHub({.welfareType = msg::SortType::WELFARE_CENTER, .openType = Activity::SinglePay});
  ASSERT_TRUE(Shown());
  EXPECT_EQ(Shown()->WelfareType(), Activity::SinglePay);
  // The sample server numbers its activities 900'000 plus the type, which tells an id apart from a
  // type.
  EXPECT_EQ(Shown()->ActivityId(), 900'000 + Activity::SinglePay);
  TapTab(Activity::AccumulatePay);
  EXPECT_EQ(Shown()->WelfareType(), Activity::AccumulatePay);

  server.Forget();
  Tap("canReceiveObj");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSGetActivityAward>());
  EXPECT_EQ(server.Last<msg::CSGetActivityAward>()->activityAwardId, 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(1);
  // Forgetting the first claim makes sure that the request read below comes from the second tap.
  server.Forget();
  Tap("canReceiveObj");  // the next step; the first cannot be claimed again
  EXPECT_EQ(server.Last<msg::CSGetActivityAward>()->activityAwardId, 2);
}

TEST_F(WelfareHubPage, BringsTheChosenTabIntoView) {
  OpenHub({.welfareType = msg::SortType::WELFARE_CENTER, .openType = Activity::QXLimitedTimeShop});
  Advance(1);
  // Below 0.5 the list has moved past its middle, which it does not do for a tab near the start.
  EXPECT_LT(FindShown("scrollRect")->Get<ScrollView>()->Position().y, 0.5f);
}

TEST_F(WelfareHubPage, HasOneTabForAllRankingsAndNoneForWhatIsElsewhere) {
  // Eight activities leave three tabs. LevelRank stands for SweepRaidRank as well, and
  // AccumulatePay is kept out by exceptTypes below.
  GivenActivities({{Activity::LevelRank, 0},
                   {Activity::SinglePay, 0},
                   {Activity::DiamondCost, 1},
                   {Activity::SweepRaidRank, 0},
                   {Activity::ExchangeTwo, 0},
                   {Activity::PayPrivilege, 0},
                   {Activity::AccumulatePay, 0},
                   {Activity::TotalLogin, 0}});
  OpenHub({.welfareType = msg::SortType::WELFARE_CENTER, .exceptTypes = {Activity::AccumulatePay}});
  EXPECT_EQ(Tabs(), (std::vector<int>{Activity::LevelRank, Activity::SinglePay, Activity::TotalLogin}));
  EXPECT_EQ(Shown()->WelfareType(), Activity::SinglePay) << "the first with a tab to itself";

  // Two settings take a tab away each: the new login page replaces TotalLogin, and SinglePay moves
  // to the entrance page through its row there.
  Given(TableConfig::UseNewLoginUI, 1);
  GivenRows(tableActivityEntranceDao, {{.typeId = Activity::SinglePay}});
  GivenRows(tableSwitchConditionDao,
            {{.switchName = "ActivityEntrance", .conditionType = 1, .conditionParam = "1", .open = 1, .isShow = 1}});
  // The switch must be open for the entrance to count, and its condition row has to be in the
  // table before the states arrive.
  SwitchManager::Instance().SCGetSwitchStatesFunc(
      msg::SCGetSwitchStates{.states = {msg::SwitchState{.name = "ActivityEntrance", .state = 1, .forceSwitch = 1}}});
  // The tabs are rebuilt from a fresh answer, so the list is asked for again while the hub stays
  // open.
  ActivityDataNet::sendAllActivityMsg(msg::SortType::WELFARE_CENTER);
  Advance(0.5);
  EXPECT_EQ(Tabs(), (std::vector<int>{Activity::LevelRank}));
}

TEST_F(WelfareHubPage, StaysUsableWithoutActivities) {
  // This also makes the player no returning one, whose own tab would otherwise remain.
  GivenActivities({});
  OpenHub();
  EXPECT_TRUE(FindShown("noneAct"));
  EXPECT_TRUE(Tabs().empty());
}

TEST_F(WelfareHubPage, IsReachedThroughTheActivityCentre) {
  ASSERT_TRUE(Root().login.isReturnPlayer) << "who has a tab of their own in each menu";
  // Menus get different activities, so the content shown tells which menu was asked for:
  // DiamondCost for the hot ones, AccumulatePay for the welfare centre, nothing for the new
  // welfare.
  server.Answer([](const msg::CSGetAllActivityInfo& asked) {
    const int open = asked.sortType == msg::SortType::HOT_ACTIVITY ? Activity::DiamondCost : Activity::AccumulatePay;
    msg::SCGetAllActivityInfo reply;
    if (asked.sortType != msg::SortType::NEW_WELFARE)
      reply.infos.push_back(msg::ActivityConfigInfo{.activityType = open});
    return reply;
  });
  OpenPage("NewActivityEnjinPage", NewActivityEnjinParam{.type = ActivityEnjinType::OpenServerActivity});
  Advance(1);
  EXPECT_FALSE(FindShown("OpenServerActivityBtn")) << "the server's first days are over";
  EXPECT_EQ(Shown()->WelfareType(), Activity::DiamondCost);
  Tap("welfareBtn");
  Advance(0.5);
  // Contains rather than an exact list, because the returning player's own tab is there too.
  EXPECT_THAT(Tabs(), testing::Contains(Activity::AccumulatePay));
  EXPECT_EQ(Shown()->WelfareType(), Tabs().front());
}

TEST_F(WelfareHubPage, EachActivityHasItsRequest) {
  // Gives the id of the first message sent for the type, or 0 when none went out.
  const auto sent = [&](int type) {
    server.Forget();
    ActivityDataNet::sendActivityByType(type);
    Frames(2);
    return server.Received().empty() ? 0 : server.Received()[0].Id();
  };
  EXPECT_EQ(sent(Activity::MonthlySignIn), msg::CSGetSignInInfo::Id);
  EXPECT_EQ(sent(Activity::PlayerReturnActivity), msg::CSEnterPlayerReturnPay::Id);
  EXPECT_EQ(sent(Activity::SailLogRank), msg::CSGetRankActivityShowInfo::Id);
  // ItemExchange has no request of its own and uses the one for activity details.
  EXPECT_EQ(sent(Activity::ItemExchange), msg::CSGetActivityDetail::Id);
}

TEST_F(WelfareHubPage, BoundTelephonesAreTold) {
  struct Listener : Object {
    std::string telephone;
    void Hear(const msg::SCBindTelephone& reply) { telephone = reply.telephone; }
  } listener;
  EventManager::AddEventListener(CommonEvent::ACTIVITY_PHONEBINDFINISH, &listener, &Listener::Hear);
  // No page is open here; the message alone must raise the event, with the number in it.
  Push(msg::SCBindTelephone{.telephone = "555"});
  EXPECT_EQ(listener.telephone, "555");
}
}
