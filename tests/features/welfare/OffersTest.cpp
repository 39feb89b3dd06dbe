/*
 * Checks the data behind several welfare offers without opening their pages. Messages are pushed
 * into the fake server, a frame passes, and the tests then read the data objects, the red points
 * or the events heard. The data objects keep their state between pushes, so the order of pushes
 * within a test matters. The carnival test goes one step further and puts recording callbacks
 * where its page would be.
 */
#include "base/Find.h"
#include "data/activities/NewFirstRechargeState.h"
#include "data/red_points/RedPointTips.h"
#include "features/festivals/carnival/CarnivalActData.h"
#include "features/festivals/carnival/CarnivalActDataNet.h"
#include "features/town/Events.h"
#include "features/town/widgets/BuyGiftAppear.h"
#include "features/town/widgets/OnlineRewardData.h"
#include "features/welfare/offers/PhoneBindData.h"
#include "features/welfare/shortcuts/ActivityEntranceData.h"
#include "features/welfare/shortcuts/ActivityEntranceNet.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/activity.h"
#include "protocol/gift.h"
#include "protocol/open_server.h"
#include "protocol/welfare.h"
#include "tables/TableActivityEntrance.h"
#include "tables/TableOnlineTimeReward.h"
#include "tables/TableRedPointRelation.h"

using namespace std::chrono_literals;
using CommonMethod::ReadRedPointState;
using enum ChargeBtnState;

struct OffersTest : Paged {
  HeardEvents heard;

  void SetUp() override {
    Paged::SetUp();
    GivenPlayer();
    // The two relations are in the table before Init runs, so that the red points read below exist
    // in the tree.
    GivenRows(tableRedPointRelationDao, {{1079, -1, "OPEN_CELEBRATION"}, {1120, -1, "FIRST_RECHARGE_WELFARE"}});
    RedPoints().Init();
  }
  void Push(const Message& message) {
    server.Push(message);
    // One frame lets the message be handled before the caller looks at the result.
    Frames(1);
  }
  // The tests compare this exactly, which needs a clock that stands still between handling a push
  // and reading it here.
  static TimeSpan Left(Date end) { return end - ServerTimerTool::CurrentUTCTime(); }
};

TEST_F(OffersTest, ActivitiesAreCutIntoPagesByRank) {
  // Ranks run against the type ids, so sorting by rank gives 5, 4, 3, 2, 1. With two to a page
  // that makes {5, 4}, {3, 2} and {1, -1}.
  GivenRows(tableActivityEntranceDao, {{.typeId = 1, .rank = 5, .redPoint = 1079},
                                       {.typeId = 2, .rank = 4},
                                       {.typeId = 3, .rank = 3},
                                       {.typeId = 4, .rank = 2},
                                       {.typeId = 5, .rank = 1}});
  ActivityEntranceData entrance(2);
  // The count is the index of the last page: -1 before there is data, 2 for three pages.
  EXPECT_EQ(entrance.GetMaxPageCount(), -1);
  msg::SCActivityAssemble reply;
  // Type 99 has no row in the table and must drop out, or it would fill the place beside type 1.
  for (const int type : {1, 2, 3, 99, 4, 5}) reply.assemble.push_back(msg::ActivityAssembles{type, 10 * type, 0});
  server.Reply(reply);
  ActivityEntranceNet net([&](const msg::SCActivityAssemble& told) { entrance.RefreshData(told.assemble); });
  net.Register();
  net.SendCSActivityAssemble();
  Frames(2);

  const auto types = [&](int page) { return Each(entrance.GetCurPageData(page), &ActivityData::ActivityType); };
  EXPECT_EQ(entrance.GetMaxPageCount(), 2);
  EXPECT_EQ(types(0), (std::vector{5, 4}));
  EXPECT_EQ(types(2), (std::vector{1, -1}));
  // A page outside the range still comes back at full size, filled with -1.
  EXPECT_EQ(types(-1), (std::vector{-1, -1}));
  EXPECT_EQ(entrance.GetActivityTime(3).first, 30);

  // Red point 1079 belongs to type 1 on the last page, so it lies after page 1 but not after page
  // 2, where it is itself.
  ShowRedPoint(1079, true);
  EXPECT_TRUE(entrance.GetRedPointState(1).after);
  EXPECT_FALSE(entrance.GetRedPointState(1).before);
  EXPECT_FALSE(entrance.GetRedPointState(2).after);
}

TEST_F(OffersTest, TheFirstPaymentOpensOnTheRewardThatMatters) {
  // A reward that can be taken wins. Failing that the last one received is shown, as index 1 of
  // {received, received, locked}, and with none received the first.
  const struct {
    std::vector<ChargeBtnState> states;
    int index;
    ChargeBtnState button;
  } cases[] = {
      {{}, 0, ToRecharge},
      {{Lock, Lock}, 0, ToRecharge},
      {{AlreadyReceive, AlreadyReceive, Lock}, 1, AlreadyReceive},
      {{AlreadyReceive, CanReceive, AlreadyReceive}, 1, CanReceive},
  };
  auto& offer = Data<NewFirstRechargeState>();
  for (const auto& each : cases) {
    msg::SCRefreshNewFirstRecharge push{.needShow = true};
    // Ids start at 10 so that an id cannot pass for an index: index 1 has to become id 11 through
    // GetStateID.
    for (int id = 10; const auto state : each.states) push.states.push_back(msg::RewardState{id++, int(state)});
    Push(push);
    EXPECT_EQ(offer.GetRewardIndex(), each.index);
    EXPECT_EQ(offer.GetBtnState(offer.GetStateID(offer.GetRewardIndex())), each.button);
    EXPECT_EQ(ReadRedPointState(msg::RedPointType::FIRST_RECHARGE_WELFARE), each.button == CanReceive);
  }
  // The last push had needShow set, so the end of the session must have reset it.
  LoginData::EndSession();
  EXPECT_FALSE(offer.NeedShow());
}

TEST_F(OffersTest, AGiftAppearsOnceWhenTheTownIsBack) {
  auto& gift = Data<BuyGiftAppear>();
  heard.Hear(CommonEvent::ACTIVITY_BUYGIFT);
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // A gift that ends at this very moment counts as over.
  Push(msg::SCTriggerGiftAppear{.endTime = now});
  EXPECT_FALSE(gift.needOpenEffect);

  Push(msg::SCTriggerGiftAppear{.endTime = now + 60'000, .isFirstTime = 1});
  // The push merely notes the gift. CheckNeedOpenEffect raises the event, and its second call
  // finds nothing left to raise.
  EXPECT_TRUE(heard.Take().empty());
  gift.CheckNeedOpenEffect();
  gift.CheckNeedOpenEffect();
  EXPECT_EQ(heard.Take().size(), 1u);
}

TEST_F(OffersTest, TheServerCountsSecondsAndTheTableMinutes) {
  GivenTables();  // the reward's page opens
  GivenRows(tableOnlineTimeRewardDao,
            {{.id = 1, .time = 5, .reward = "1001,214011,1;none;1001,215001,2"}, {.id = 2, .time = 10}});
  auto& online = Data<OnlineRewardData>();
  // 90 is taken as seconds, while the 10 in row 2 becomes ten minutes.
  Push(msg::SCOnlineTimeInfo{.time = 90, .rewardId = 1});
  EXPECT_EQ(Left(online.endTime), TimeSpan(90s));
  Push(msg::SCGetOnlineTimeReward{.nextRewardId = 2});
  EXPECT_EQ(Left(online.endTime), TimeSpan(10min));
  // Without a next reward the id turns to -1 and the end time is cleared.
  Push(msg::SCGetOnlineTimeReward{});
  EXPECT_EQ(online.onnlineActInfo, -1);
  EXPECT_EQ(online.endTime, Date());

  auto& phone = Data<PhoneBindData>();
  // Asking for a code blocks the next request for 60 seconds; binding ends the wait early.
  Push(msg::SCGetTelAuthCode{});
  EXPECT_FALSE(phone.canGETCode);
  EXPECT_EQ(Left(phone.endTime), TimeSpan(60s));
  Push(msg::SCBindTelephone{});
  EXPECT_EQ(phone.endTime, Date());
}

TEST_F(OffersTest, TheCarnivalDrivesItsPageWhileThatIsOpen) {
  using enum CarnivalTaskItemType;
  auto& carnival = Data<CarnivalActData>();
  std::string shown;
  // The callbacks write into one string, so the last comparison checks their order and number
  // together.
  carnival.CarnivalPage = {.showFinalReward = [&](bool, int done, int of) { shown += fmt::format("{}/{} ", done, of); },
                           .openDayList = [&] { shown += "days "; },
                           .showDay = [&] { shown += "day "; },
                           .refreshContent = [&] { shown += "content "; }};
  CarnivalActDataNet::Register();
  Push(msg::SCEnterOpenCelebration{
      .day = 2, .curFinishTask = 3, .rewardFinishTask = 9, .redPoints = {msg::OpenCelebrationRedPoint{2, 1}}});
  const msg::SCEnterOpenCelebrationDaily day{
      .groups = {msg::OpenCelebrationTaskGroup{4, {msg::OpenCelebrationTask{.taskId = 40, .taskState = 2}}}}};
  const auto task = [&] { return carnival.groupData.Get(4).Get(40).type; };
  // The day entered must be set before the push, because the task is judged by it: state 2 is
  // NotTime on day 3 while the server is at day 2, and CanGet on day 2.
  carnival.SetEnterDay(3);
  Push(day);
  EXPECT_EQ(task(), NotTime);
  carnival.SetEnterDay(2);
  Push(day);
  EXPECT_EQ(task(), CanGet);
  // The reward reply names no task; groupId and taskId say which one was taken.
  carnival.groupId = 4, carnival.taskId = 40;
  Push(msg::SCGetOpenCelebrationTaskReward{});
  EXPECT_EQ(task(), Got);

  // The red point follows the flag of the day entered, which came with redPoints, and is written
  // when SetTPOPRedState runs.
  carnival.SetTPOPRedState();
  EXPECT_TRUE(ReadRedPointState(msg::RedPointType::OPEN_CELEBRATION));
  carnival.SetEnterDayRedPoint(false);
  carnival.SetTPOPRedState();
  EXPECT_FALSE(ReadRedPointState(msg::RedPointType::OPEN_CELEBRATION));

  CarnivalActDataNet::UnRegister();
  // Once unregistered, the day push no longer reaches the page, so "day" stands twice and not
  // three times. SCPushOpenCelebration is still heard.
  Push(day);
  Push(msg::SCPushOpenCelebration{.isOpen = 1});
  EXPECT_EQ(shown, "3/9 days day day content ");
  EXPECT_TRUE(carnival.isOpen);
}
