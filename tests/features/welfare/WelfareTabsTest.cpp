/*
 * Drives the welfare pages against a scripted server and checks what they show, what they send and
 * what a claim leaves behind. Data comes in through the server's answers, so a test that needs its
 * own sets them before it opens the page that asks for them. It then reads widgets that are active
 * in the tree, or taps one and looks at the messages received. These pile up until they are
 * forgotten, so opening requests are cleared before a tap is judged.
 */
#include "features/bag/ItemTipsPageParam.h"
#include "features/welfare/AwardListTab.h"
#include "features/welfare/contests/RankingCells.h"
#include "features/welfare/contests/StrengthProof.h"
#include "features/welfare/logins/LoginAwardItem.h"
#include "features/welfare/logins/MonthItem.h"
#include "features/welfare/recharging/ContinuousRechargePage.h"
#include "features/welfare/WelfareHubPage.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Player.h"
#include "protocol/open_server.h"
#include "protocol/player_return.h"
#include "protocol/welfare.h"
#include "tables/TableActivtyStrengthType.h"

namespace {
using Activity = msg::ActivityType;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using enum msg::ActivityAwardGetState;
using enum msg::SortType;

struct WelfareTabs : WelfareHubPage {
  // The assertions leave only this helper, so after a failed opening the calling test still runs
  // on.
  void OpenTab(int type, int family = WELFARE_CENTER) {
    OpenHub({.welfareType = family, .openType = type});
    ASSERT_TRUE(Shown());
    ASSERT_EQ(Shown()->WelfareType(), type);
  }
  // The answer doesn't look at which activity was asked for: any detail request gets these steps,
  // labelled with the given type. They are captured by value because the answer outlives this
  // call.
  void GivenSteps(int type, const std::vector<msg::Ref<msg::ActivityAward>>& steps) {
    server.Answer([=](const msg::CSGetActivityDetail&) {
      return msg::SCGetActivityDetail{msg::ActivityDetail{.activityType = type, .awards = steps}};
    });
  }
  int64_t Sent(int id) {
    return std::ranges::count_if(server.Received(), [=](const Message& message) { return message.Id() == id; });
  }
  // A node that is switched on itself still doesn't count when one of its parents is off, hence
  // the check through the tree.
  template <class T>
  static std::vector<T*> AllShown() {
    auto all = FindAll<T>();
    std::erase_if(all, [](const T* each) { return !each->node.ActiveInTree(); });
    return all;
  }
  static std::string TextIn(const Component& row, std::string_view name) {
    const auto texts = row.node.GetAllBelow<Text>(true);
    const auto found = std::ranges::find(texts, name, [](const Text* text) { return text->node.Name(); });
    return found == texts.end() ? "(none)" : (*found)->GetText();
  }
  static size_t Buttons(std::string_view name) {
    return std::ranges::count_if(AllShown<Button>(), [=](const Button* button) { return button->node.Name() == name; });
  }
};

TEST_F(WelfareTabs, EachShowsAndPaysOutOnce) {
  struct Case {
    int type, family;
    std::string button;
    int request;
  };
  const Case cases[] = {
      {Activity::TotalLogin, HOT_ACTIVITY, "canReceiveObj", msg::CSGetActivityAward::Id},
      {Activity::ContinuousPay, HOT_ACTIVITY, "canReceiveObj", msg::CSGetActivityAward::Id},
      {Activity::StrengthTestify, WELFARE_CENTER, "canReceiveObj", msg::CSGetActivityAward::Id},
      {Activity::DailyLogin, WELFARE_CENTER, "canReceiveObj", msg::CSGetActivityDailyLoginReward::Id},
      {Activity::PlayerReturnActivity, WELFARE_CENTER, "canReceiveObj", msg::CSPlayerReturnPayReward::Id},
      {Activity::QXSailGift, NEW_WELFARE, "btn", msg::CSGetOpenServerSailGiftLoginReward::Id},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(text::NameOf(static_cast<Activity>(each.type)));
    OpenTab(each.type, each.family);
    Draw(fmt::format("tab_{}", each.type));
    // A tab may offer several gifts at once, so a claim is judged by the difference: with 3
    // buttons before, 2 must be left after.
    const size_t before = Buttons(each.button);
    ASSERT_GT(before, 0u);
    server.Forget();
    Tap(each.button);
    Advance(0.5);
    EXPECT_EQ(Sent(each.request), 1);
    EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    ClosePage("GetPage");
    Advance(1);
    // The tab with "btn" isn't judged by its button count. The button is tapped once more instead,
    // and this second tap must send nothing, not even another kind of message.
    if (each.button == "btn") {
      server.Forget();
      Tap("btn");
      EXPECT_TRUE(server.Received().empty());
    } else {
      EXPECT_EQ(Buttons(each.button), before - 1);
    }
    ClosePage("ActivityWelfarePage");
    Advance(0.5);
  }
}

TEST_F(WelfareTabs, WhatIsOverSaysSoWhileItsGiftsCanBeClaimed) {
  for (const int type : {Activity::DiamondCost, Activity::ResourceCostActivity}) {
    SCOPED_TRACE(type);
    OpenTab(type, HOT_ACTIVITY);
    Draw(fmt::format("tab_{}", type));
    EXPECT_THAT(TextOf("time"), HasSubstr(":"));
    ClosePage("ActivityWelfarePage");
    Advance(0.5);
  }
  // Now lies between the end, an hour ago, and the end of the rewards, in five hours. In that span
  // the tab must still open, but its time reads as the Activity_Not_Open text.
  server.Answer([](const msg::CSGetAllActivityInfo&) {
    return msg::SCGetAllActivityInfo{{msg::ActivityConfigInfo{.activityType = Activity::ResourceCostActivity,
                                                              .startTime = sample::InHours(-50),
                                                              .endTime = sample::InHours(-1),
                                                              .rewardEndTime = sample::InHours(5)}}};
  });
  OpenTab(Activity::ResourceCostActivity, HOT_ACTIVITY);
  Draw("tab_over");
  EXPECT_EQ(TextOf("time"), T("Activity_Not_Open"));
}

TEST_F(WelfareTabs, AMissedDayHasItsOwnPrice) {
  const auto missed = [](int day, int price) {
    return msg::ActivityAward{
        .id = day, .target = day, .state = SUPPLY_SIGN, .costItem = sample::Money(msg::ItemBaseType::DIAMOND, price)};
  };
  // Day 3 comes before day 2 in the answer, and both can be signed late. The first button must
  // still be that of day 2: the box names its 20 diamonds and the request carries award id 2.
  GivenSteps(Activity::TotalLogin,
             {msg::ActivityAward{.id = 1, .target = 1, .state = GOT}, missed(3, 2'000'000'000), missed(2, 20)});
  OpenTab(Activity::TotalLogin, HOT_ACTIVITY);
  server.Forget();
  Tap("btnSign");
  EXPECT_THAT(Texts(), Contains(HasSubstr("for 20 diamonds")));
  Tap("MessageBoxWindow/BtnOK");
  ASSERT_TRUE(server.Last<msg::CSGetActivityAward>());
  EXPECT_EQ(server.Last<msg::CSGetActivityAward>()->activityAwardId, 2);
}

TEST_F(WelfareTabs, WhatWasMissedForGoodIsNotOfferedAnyMore) {
  const std::vector<msg::Ref<msg::ActivityAward>> steps{msg::ActivityAward{.id = 1, .target = 1, .state = EXPIRED},
                                                        msg::ActivityAward{.id = 2, .target = 2, .state = NOT_OPEN}};
  const auto shows = [](const Component& row, std::string_view name) {
    const Node* part = row.node.FindDeep(name);
    return part && part->ActiveInTree();
  };
  GivenSteps(Activity::AccumulatePay, steps);
  OpenTab(Activity::AccumulatePay);
  const auto amounts = AllShown<RechargeAward>();
  ASSERT_EQ(amounts.size(), 2u);
  EXPECT_TRUE(!shows(*amounts[0], "goOnBtn") && shows(*amounts[1], "goOnBtn"));
  ClosePage("ActivityWelfarePage");
  Advance(0.5);

  GivenSteps(Activity::TotalLogin, steps);
  OpenTab(Activity::TotalLogin, HOT_ACTIVITY);
  Draw("tab_login_missed");
  EXPECT_THAT(Texts(), Contains("Not claimed"));
  ClosePage("ActivityWelfarePage");
  // This page opens without the hub but shows the same TotalLogin steps, so the answer above
  // serves both. The expired day wears no lock, the coming one does.
  Open("LoginAwardPage");
  Advance(1);
  Draw("page_login_missed");
  const auto days = AllShown<LoginAwardItem>();
  ASSERT_EQ(days.size(), 2u);
  EXPECT_TRUE(!shows(*days[0], "lockObj") && shows(*days[1], "lockObj"));
}

// The calendar offers what the next day allows.
TEST_F(WelfareTabs, TheNextDayOfTheMonthIsSignedForNowLateOrNotYet) {
  struct Case {
    int today, left, late;
    const char* mark;
  };
  // Four days are signed, so day 5 is next. A sign-in left marks it "today", even on the 4th.
  // Without one, a late sign-in marks it "supplement" on the 10th, when day 5 has passed, but not
  // on the 4th, when it is still to come. With neither, it has no mark.
  for (const Case& each :
       {Case{4, 1, 0, "today"}, Case{10, 0, 1, "supplement"}, Case{4, 0, 1, ""}, Case{10, 0, 0, ""}}) {
    SCOPED_TRACE(each.today);
    ServerTimerTool::CorrectTime(Date(2026, 5, each.today, 12, 0, 0).Unix());
    msg::MonthlySignInInfo month{.totalSingnInDays = 4, .repairTimes = each.late, .signInTimes = each.left};
    for (int day = 1; day <= 28; ++day)
      month.signInDatas.push_back(
          msg::MonthlySignInData{.day = day, .rewards = sample::Rewards(day, 1), .isDone = day <= 4});
    server.Answer([month](const msg::CSGetSignInInfo&) { return msg::SCGetSignInInfo{month}; });
    OpenTab(Activity::MonthlySignIn);
    Draw(fmt::format("tab_month_{}", each.mark));
    const auto days = AllShown<MonthItem>();
    ASSERT_EQ(days.size(), 28u);
    for (const char* mark : {"today", "supplement"})
      EXPECT_EQ(days[4]->node.Find(mark)->Active(), std::string_view(mark) == each.mark) << mark;
    server.Forget();
    // Pressing the card signs only under the "today" mark. In the other cases, the late one
    // included, it opens the tips of the item instead.
    Press(*days[4]->node.Find("card"));
    Frames(3);
    if (std::string_view(each.mark) == "today") {
      ASSERT_TRUE(server.Last<msg::CSSignIn>());
      EXPECT_EQ(server.Last<msg::CSSignIn>()->day, 5);
    } else {
      EXPECT_FALSE(server.Last<msg::CSSignIn>());
      EXPECT_TRUE(PageManager::Instance().IsOpen("ItemTipsPage"));
    }
    for (const char* page : {"ItemTipsPage", "GetPage", "ActivityWelfarePage"}) ClosePage(page);
    Advance(0.5);
  }
}

TEST_F(WelfareTabs, OfAChainOnlyTheNextGoalIsListed) {
  GivenRows(tableActivtyStrengthTypeDao,
            {{.typeId = 1}, {.typeId = 2, .combineType = 1}, {.typeId = 3, .specialType = 1}});
  // The row splits the description at "#" into its title and its text, and the test joins them
  // again. Kind 1 with target 60 gets id 1060 and "1#60".
  const auto goal = [](int kind, int target, msg::ActivityAwardGetState state) {
    return msg::ActivityAward{.id = kind * 1000 + target,
                              .target = target,
                              .state = state,
                              .description = fmt::format("{}#{}", kind, target),
                              .conditionType = kind};
  };
  GivenSteps(Activity::StrengthTestify,
             {goal(1, 70, NOT_OPEN), goal(1, 50, GOT), goal(2, 10, GOT), goal(2, 20, GOT), goal(3, 7, CAN_GET),
              goal(3, 8, NOT_OPEN), goal(1, 60, CAN_GET), goal(9, 1, CAN_GET)});
  OpenTab(Activity::StrengthTestify);
  std::vector<std::string> listed;
  for (const auto* row : AllShown<StrengthProofItem>()) {
    listed.push_back(TextIn(*row, "title") + "#" + TextIn(*row, "descript") + " " + TextIn(*row, "progress"));
  }
  // Of kind 1 the goal 50 is claimed and 70 is further on, so only 60 is listed. Kind 3, with its
  // specialType, lists both goals and counts them out of 1. Kind 2 is claimed to the end and comes
  // last, with one row for two goals. Kind 9 has no table row and is left out.
  EXPECT_THAT(listed, ElementsAre("1#60 Progress: 0 / 60", "3#7 Progress: 1 / 1", "3#8 Progress: 0 / 1",
                                  "2#10 Progress: 0 / 10"));
}

TEST_F(WelfareTabs, ContestsShowTheirGiftsAndThenTheRanking) {
  server.Forget();
  OpenTab(Activity::FightPowerRank, HOT_ACTIVITY);
  EXPECT_EQ(Sent(msg::CSGetRankActivityShowInfo::Id), 1);
  EXPECT_FALSE(AllShown<RankAwardItem>().empty());
  EXPECT_EQ(TextOf("myRankInAward"), "Rank 12");
  Draw("tab_contest_gifts");
  Tap("lookUpRankBtn");
  Draw("tab_contest_ranking");
  EXPECT_FALSE(AllShown<WelfareRankCell>().empty());
  server.Answer([](const msg::CSGetRankActivityShowInfo& asked) {
    return msg::SCGetRankActivityShowInfo{msg::ActivityDetail{.activityType = asked.activityType}};
  });
  Press(*AllShown<TabSelectItem>().back());
  Frames(3);
  EXPECT_EQ(TextOf("myRankInAward"), "Not ranked");
}

TEST_F(WelfareTabs, WhoComesBackSeesFirstWhatCanBeTaken) {
  const auto recharge = [](int id, bool isGet, int paid, int all) {
    return msg::PlayerReturnRechargeData{.rechargeId = id, .isGet = isGet, .totalPay = all, .curPay = paid};
  };
  // The claimed one arrives first here. The trailing 3 and 7 must read as 5 days left, which fits
  // 7 - 3 + 1, the current day counted in.
  server.Answer([=](const msg::CSEnterPlayerReturnPay&) {
    return msg::SCEnterPlayerReturnPay{
        {recharge(3, true, 0, 20), recharge(2, false, 10, 30), recharge(1, false, 80, 60)}, 3, 7};
  });
  OpenTab(Activity::PlayerReturnActivity);
  EXPECT_EQ(TextOf("countDownText"), "Days left: 5");
  std::vector<std::string> progress;
  for (const auto* row : AllShown<RechargeAward>()) progress.push_back(TextIn(*row, "progress"));
  // Claimable comes first, then unfinished, then claimed. Amounts are capped at the goal, so 80 of
  // 60 reads 60 of 60, and the claimed one reads as full although its curPay is 0.
  EXPECT_THAT(progress, ElementsAre("Recharged 60 of 60", "Recharged 10 of 30", "Recharged 20 of 20"));
}

TEST_F(WelfareTabs, ThePageOfLogInGiftsPutsInFocusWhatWaits) {
  Open("LoginAwardPage");
  Advance(1);
  Draw("page_login");
  const auto days = AllShown<LoginAwardItem>();
  ASSERT_EQ(days.size(), 7u);
  for (const auto* day : days)
    EXPECT_EQ(day->node.Find("tween/frame")->Active(), TextIn(*day, "dayText") == "Day 3") << TextIn(*day, "dayText");
  Tap("itemTop");
  EXPECT_TRUE(PageManager::Instance().IsOpen("ViewTheReward"));
  ClosePage("ViewTheReward");
  Advance(0.5);
  Tap("canReceiveObj");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  EXPECT_EQ(Buttons("canReceiveObj"), 0u);
}

TEST_F(WelfareTabs, TheOfferOfARechargeDayIsBoughtOnce) {
  Open("ContinuousRechargePage");
  Advance(1);
  Draw("page_recharge");
  EXPECT_EQ(TextOf("dayLeft") + TextOf("dayRight"), "3/7");  // today's is paid
  Tap("giftMarks/canReceiveObj");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  EXPECT_FALSE(FindShown("giftMarks/canReceiveObj"));
  EXPECT_FALSE(FindShown("giftPrice"));

  // Now day 4 is today, but its award isn't open yet, so it doesn't count: the label must read
  // 3/7, not 4/7. The detail is handed to the page directly, without the server.
  msg::ActivityDetail fourthDay;
  for (int day = 1; day <= 7; ++day)
    fourthDay.awards.push_back(
        msg::ActivityAward{.id = day, .state = msg::ActivityAwardGetState::NOT_OPEN, .isToadyActivity = day == 4});
  PageManager::Instance().GetPage<ContinuousRechargePage>()->OnGetActivityDetail(fourthDay);
  EXPECT_EQ(TextOf("dayLeft") + TextOf("dayRight"), "3/7");
}
}
