/*
 * Tests the single offers inside the hub and the pages around it: investments, exchanges, the
 * carnival, telephone binding, invitations, festival drops, posters and the entrance page. A test
 * sets table rows and server answers first, opens the tab, then taps and compares requests, texts
 * and red points. Pushed messages change a tab that is already open. State such as the player's
 * level or an earlier claim carries on within a test, so steps cannot be swapped freely.
 */
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/welfare/carnival/TabBtnItem.h"
#include "features/welfare/invitation/ShareQRCode.h"
#include "features/welfare/NewActivityEnjinParam.h"
#include "features/welfare/offers/PhoneBindData.h"
#include "features/welfare/shortcuts/FestivalDrop.h"
#include "features/welfare/WelfareHubPage.h"
#include "framework/config/ConfigureTool.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Activities.h"
#include "protocol/carnival.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "protocol/welfare.h"
#include "tables/TableActivityData.h"
#include "tables/TableActivityEntrance.h"
#include "tables/TableCarnivalGroupReward.h"
#include "ui/rewards/PointRewards.h"

namespace {
using Activity = msg::ActivityType;
using enum msg::ActivityAwardGetState;
using enum msg::SortType;
using testing::Contains;
using testing::ElementsAre;

struct WelfareOffers : WelfareHubPage {
  // A failed ASSERT leaves this helper and not the calling test, which runs on with the failure
  // recorded.
  void OpenTab(int type, int family = WELFARE_CENTER) {
    OpenHub({.welfareType = family, .openType = type});
    ASSERT_TRUE(Shown());
    ASSERT_EQ(Shown()->WelfareType(), type);
  }
  // The answer is the same for whatever activity is asked about, so type must be the one the test
  // opens. Steps and extra are copied into it and may change afterwards.
  void GivenSteps(int type, const std::vector<msg::Ref<msg::ActivityAward>>& steps, const std::string& extra = "") {
    server.Answer([=](const msg::CSGetActivityDetail&) {
      return msg::SCGetActivityDetail{msg::ActivityDetail{.activityType = type, .awards = steps, .extraParam = extra}};
    });
  }
  static std::vector<std::string> AllTexts(std::string_view name) {  // of the rows, from top to bottom
    std::vector<std::string> texts;
    for (const Text* text : FindAll<Text>()) {
      // Rows that are hidden are found too and have to be passed over, or old texts would be
      // counted.
      if (text->node.Name() == name && text->node.ActiveInTree()) texts.push_back(text->GetText());
    }
    return texts;
  }
};

TEST_F(WelfareOffers, EachShowsAndPaysOutOnce) {
  struct Case {
    int type, family;
    std::string button;
    int request;
  };
  // The activities differ in the request that pays them, though several share the name of the
  // button.
  const Case cases[] = {
      {Activity::Investment, WELFARE_CENTER, "getBtn", msg::CSGetActivityInvestReward::Id},
      {Activity::PlayerLevelReward, WELFARE_CENTER, "canReceiveObj", msg::CSGetPlayerLevelReward::Id},
      {Activity::InviteFriend, WELFARE_CENTER, "canReceiveObj", msg::CSReceiveInviteReward::Id},
      {Activity::ItemExchange, HOT_ACTIVITY, "canReceiveObj", msg::CSGetActivityAward::Id},
      {Activity::QXCarnivalReward, NEW_WELFARE, "demoItem/canReceiveObj", msg::CSGetCarnivalTaskReward::Id},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(fmt::format("{} {}", each.type, each.button));
    OpenTab(each.type, each.family);
    Draw(fmt::format("activity_{}", each.type));
    // Drops what was sent while opening, so that the count below covers the tap alone.
    server.Forget();
    Tap(each.button);
    Advance(0.5);
    const auto sent = [&] {
      // Counting shows a request sent twice, which a look at the last message would miss.
      return std::ranges::count_if(server.Received(),
                                   [&](const Message& message) { return message.Id() == each.request; });
    };
    EXPECT_EQ(sent(), 1);
    EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    // The reward page and the hub both have to go before the next case opens its own tab.
    PageManager::Instance().ForceCloseAllUI();
    Advance(1);
  }
}

// Who comes from another channel never sees the tab.
TEST_F(WelfareOffers, AChannelPaysForWhatWasRechargedThere) {
  // The channel must be set before the hub opens and builds its tabs.
  ConfigureTool::SetData("ChannelFlag", "AND0033");
  GivenActivities({{Activity::PayPrivilege, 0}});
  const auto step = [](int id, int done) { return sample::Step(id, 100, done, "Recharge 100"); };
  // Step 2 is sent first, yet the finished step 1 must stand on top: "100 of 100" before "70 of
  // 100".
  server.Reply(msg::SCPayPrivilegeInfo{
      msg::ActivityDetail{.activityType = Activity::PayPrivilege, .awards = {step(2, 70), step(1, 100)}}});
  // The answer to the claim is laid ready before the tap, like the list above.
  server.Reply(
      msg::SCPayPrivilegeGet{msg::ActivityDetail{.activityType = Activity::PayPrivilege}, sample::Rewards(1, 2)});
  OpenHub();
  EXPECT_THAT(AllTexts("progress"), ElementsAre("100 of 100", "70 of 100"));
  Tap("canReceiveObj");
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSPayPrivilegeGet>()->id, 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
}

TEST_F(WelfareOffers, TheCarnivalFillsItsBarAndKeepsLaterDaysLocked) {
  GivenRows(tableCarnivalGroupRewardDao,
            {{.id = 1, .carnivalExp = 100}, {.id = 2, .carnivalExp = 200}, {.id = 3, .carnivalExp = 400}});
  OpenTab(Activity::QXCarnivalReward, NEW_WELFARE);
  // Each task is sent with a progress of 1 out of 2, whatever its state.
  const auto task = [](int id, int state) { return msg::CarnivalTask{id, state, 1, 2}; };
  Push(msg::SCEnterCarnival{
      .carnivalExp = 190,
      .rewards = {msg::CarnivalExpReward{1, 1}, msg::CarnivalExpReward{2, 2}, msg::CarnivalExpReward{3, 2}},
      .taskGroups = {msg::CarnivalTaskGroup{1, {task(1001, 2), task(1002, 0), task(1003, 1), task(1004, 0)}}}});
  // The finished tasks read 2/2 in spite of the progress sent. The one to be claimed moves to the
  // top and the one already taken to the end, with the unfinished between them.
  EXPECT_THAT(AllTexts("progressText"), ElementsAre("2/2", "1/2", "1/2", "2/2"));
  Push(msg::SCGetCarnivalTaskReward{task(1003, 2), 300});
  const Slider* bar = FindShown("expContent/slider")->Get<Slider>();
  // Each gift takes a third of the bar, however far apart the points are. 300 lies halfway between
  // 200 and 400, so the bar stands at 2 + 100/200 = 2.5 of 3.
  EXPECT_NEAR(bar->Value(), 2.5 / 3, 0.001);
  EXPECT_TRUE(CommonMethod::ReadRedPointState(msg::RedPointType::QX_ACTIVITY_CARNIVAL)) << "the second gift is reached";
  // Task 1003 was the last one to claim and has just been taken.
  EXPECT_FALSE(CommonMethod::ReadRedPointState(msg::RedPointType::QX_ACTIVITY_CARNIVAL_TASK));

  auto gifts = FindAll<PointRewardBox>();
  // FindAll also gives boxes that are switched off; without this the count and the index below
  // would be wrong.
  std::erase_if(gifts, [](const auto* gift) { return !gift->node.ActiveInTree(); });
  ASSERT_EQ(gifts.size(), 3u);
  // The gift comes back with state 1, taken. The third needs 400 and only 300 are there, so the
  // red point goes out.
  server.Answer(
      [](const msg::CSGetCarnivalExpReward&) { return msg::SCGetCarnivalExpReward{msg::CarnivalExpReward{2, 1}}; });
  Press(*gifts[1]->node.Find("box"));
  Frames(3);
  EXPECT_EQ(server.Last<msg::CSGetCarnivalExpReward>()->id, 2);
  EXPECT_FALSE(CommonMethod::ReadRedPointState(msg::RedPointType::QX_ACTIVITY_CARNIVAL));

  const auto days = FindAll<TabBtnItem>();
  ASSERT_EQ(days.size(), 7u);
  // Index 3 is the fourth day, and the four tasks of the first day must stay on screen.
  Press(*days[3]);
  EXPECT_EQ(AllTexts("progressText").size(), 4u) << "it is locked";
}

TEST_F(WelfareOffers, TheCarnivalComesBackAtTheDayWhereItWasLeft) {
  OpenPage("NewActivityEnjinPage", NewActivityEnjinParam{.type = ActivityEnjinType::OpenServerActivity,
                                                         .activityType = Activity::QXCarnivalReward});
  Advance(1);
  // The second day is chosen by hand, so that finding it again differs from simply opening the
  // first.
  Press(*FindAll<TabBtnItem>().at(1));
  Open("BagPage");
  Advance(1);
  ClosePage("BagPage");
  Advance(1);
  // The tabs are looked up again instead of being kept from before, since the page may have been
  // rebuilt in between.
  const auto days = FindAll<TabBtnItem>();
  ASSERT_EQ(days.size(), 7u);
  EXPECT_TRUE(days[1]->select->Active());
}

TEST_F(WelfareOffers, AnInvestmentIsPaidByOrderAndGivesWhatWasJustTaken) {
  // Two steps are reached and one is not, but nothing can be taken before the investment is paid.
  GivenSteps(Activity::Investment, {sample::Step(1, 1, 1, ""), sample::Step(2, 1, 1, ""), sample::Step(3, 1, 0, "")},
             "1");
  server.Answer(
      [](const msg::CSPayActivityInvest&) { return msg::SCPayActivityInvest{.paymentId = "invest", .success = true}; });
  OpenTab(Activity::Investment);
  EXPECT_FALSE(FindShown("getBtn"));
  EXPECT_EQ(TextOf("money"), "88");
  server.Forget();
  // A closed shop must stop the tap before any order goes out.
  Me().isOpenCharge = false;
  Tap("investBtn");
  EXPECT_THAT(Tips(), Contains("The shop is closed at the moment."));
  EXPECT_FALSE(server.Last<msg::CSSDKRecharge>());
  Me().isOpenCharge = true;
  // With no answer to the order the investment stays unpaid, so the button is still there for the
  // pushes below.
  server.Ignore<msg::CSSDKRecharge>();  // the payment takes its time
  Tap("investBtn");
  EXPECT_TRUE(server.Last<msg::CSSDKRecharge>());

  // Pushes the same states for the given activity and tells whether the reward page opened.
  const auto answer = [&](int64_t activity) {
    Push(msg::SCGetActivityInvestReward{
        .activityId = activity,
        .activityState = CAN_GET,
        .rewardStates = {msg::InvestRewardState{1, GOT}, msg::InvestRewardState{3, NOT_OPEN},
                         msg::InvestRewardState{7, GOT}}});
    Advance(0.5);
    const bool isShown = PageManager::Instance().IsOpen("GetPage");
    ClosePage("GetPage");
    Advance(0.5);
    return isShown;
  };
  EXPECT_FALSE(answer(3)) << "another activity's";
  EXPECT_TRUE(FindShown("investBtn"));
  // Step 1 turns to taken with this push and is shown as a reward. The same push again brings
  // nothing new, so no page opens.
  EXPECT_TRUE(answer(Shown()->ActivityId()));
  EXPECT_TRUE(FindShown("getBtn"));
  EXPECT_FALSE(answer(Shown()->ActivityId())) << "it was taken before";
}

TEST_F(WelfareOffers, OnlyAnInvestmentOfAWeekNeedsNoDays) {
  std::vector<msg::Ref<msg::ActivityAward>> steps;
  for (int day = 1; day <= 7; ++day) steps.push_back(sample::Step(day, 1, 1, ""));
  GivenSteps(Activity::Investment, steps, "2");
  OpenTab(Activity::Investment);
  KeepPicture("investment_week");
  EXPECT_TRUE(AllTexts("dateText").empty());
  steps.push_back(sample::Step(8, 1, 1, ""));
  // The open tab takes a pushed detail without asking. An eighth step makes it more than a week,
  // and now all eight rows carry their day.
  Push(msg::SCGetActivityDetail{msg::ActivityDetail{.activityType = Activity::Investment, .awards = steps}});
  EXPECT_EQ(AllTexts("dateText").size(), 8u);
}

TEST_F(WelfareOffers, ExchangesTellWhatIsMissingAndWhatIsOver) {
  // The four stages cover one that can be paid, one used up, one too dear and one with -1 left.
  const auto stage = [](int id, int left, int state, int price) {
    return msg::ActivityAward{.id = id,
                              .awards = sample::Rewards(id, 2),
                              .state = static_cast<msg::ActivityAwardGetState>(state),
                              .remainReceiveCounts = left,
                              .costItems = {msg::ActivityCostItem{.type = msg::ItemBaseType::COIN3, .num = price}}};
  };
  GivenSteps(Activity::ItemExchange, {stage(1, 2, CAN_GET, 20000), stage(2, 0, NOT_OPEN, 1),
                                      stage(3, 5, NOT_OPEN, 2'000'000'000), stage(4, -1, CAN_GET, 1)});
  OpenTab(Activity::ItemExchange, HOT_ACTIVITY);
  // Stage 4 with -1 left gets no row. Stage 2 with none left goes below stage 3, which is merely
  // out of reach.
  EXPECT_THAT(AllTexts("remainingNum"), ElementsAre("Left: 2", "Left: 5", "Left: 0"));
  // A row has one price and two rewards: "=" follows the price, "+" the first reward, and nothing
  // the last.
  EXPECT_THAT(AllTexts("sign"), ElementsAre("=", "+", "", "=", "+", "", "=", "+", ""));
  // The price of 20000 is shortened; what the player owns stands before the slash.
  EXPECT_TRUE(AllTexts("amount")[0].ends_with("/20K"));
  for (const char* mark : {"canReceiveObj", "lockObj", "receivedObj"}) EXPECT_TRUE(FindShown(mark)) << mark;
}

TEST_F(WelfareOffers, ATelephoneIsBoundByCodeAndPaysOnce) {
  OpenTab(Activity::BindTelephone);
  Draw("activity_phone");
  server.Forget();
  Write("inputPhone", "123");
  Tap("getCode");
  EXPECT_THAT(Tips(), Contains("A telephone number has 11 digits."));
  Write("inputPhone", "13912345678");
  Tap("bindBtn");
  EXPECT_THAT(Tips(), Contains("Enter the code from the message."));
  // Both mistakes are caught on the page, the short number and the missing code, so the server
  // hears nothing.
  EXPECT_TRUE(server.Received().empty());

  Tap("getCode");
  EXPECT_EQ(server.Last<msg::CSGetTelAuthCode>()->telephone, "13912345678");
  Advance(2);
  EXPECT_FALSE(FindShown("getCode")->Get<Button>()->Interactable());
  // Two of the 60 seconds are gone; the frames spent on the way decide between 58 and 57.
  EXPECT_THAT(TextOf("reGETCodeTime"), testing::AnyOf("57", "58"));
  Write("inputVer", "4711");
  Tap("bindBtn");
  EXPECT_EQ(TextOf("phoneNumber"), "13912345678");
  // Binding ends the wait at once, though most of the minute is left.
  EXPECT_TRUE(Data<PhoneBindData>().canGETCode);

  Tap("canReceiveObj");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  PageManager::Instance().ForceCloseAllUI();
  Advance(0.5);
  OpenTab(Activity::BindTelephone);
  // The full number shows just after binding. Once the tab is opened again, the middle four digits
  // are hidden.
  EXPECT_EQ(TextOf("phoneNumber"), "139****5678");
  EXPECT_FALSE(FindShown("canReceiveObj"));
}

TEST_F(WelfareOffers, OnlyNewcomersEnterAFriendsCode) {
  OpenTab(Activity::InviteFriend);
  EXPECT_EQ(AllTexts("description").back(), "Friends of level 20: 1") << "what was taken comes last";
  server.Forget();
  Tap("ExchangeButton");
  EXPECT_THAT(Tips(), Contains("Invite players below level 20"));
  // The sample player's level is too high, and the page refuses before anything is sent.
  EXPECT_TRUE(server.Received().empty());

  // 19 is the highest level still allowed. The hub is closed and opened again so that the tab is
  // built with it.
  Me().level = 19;
  ClosePage("ActivityWelfarePage");
  Advance(0.5);
  OpenTab(Activity::InviteFriend);
  // The pushed code fills the field, so the tap sends it although nothing was written, and the
  // field itself is locked.
  Push(msg::SCGetInvitationInfo{.inviteCodeflag = 1, .invideCode = "CRAB3"});
  Tap("ExchangeButton");
  ASSERT_TRUE(server.Last<msg::CSConvertInviteCodeReward>());
  EXPECT_EQ(server.Last<msg::CSConvertInviteCodeReward>()->inviteCode, "CRAB3");
  EXPECT_FALSE(FindShown("CodeInputField")->Get<InputField>()->Interactable());
  // Sharing gets no answer here and logs this error when its time runs out, so it is announced
  // before the tap.
  ExpectError("Call Back Due to Time out!!");
  Tap("shareBtn");
  EXPECT_TRUE(FindShown("SharePart"));
  // The picture needs the text of the code and stays hidden until that is set; the open page
  // notices within two frames.
  EXPECT_FALSE(FindShown("QRIamge"));
  ShareQRCode::QRCodeInfo = "https://harbour.example/CRAB3";  // told by the channel, some time later
  Frames(2);
  EXPECT_TRUE(FindShown("QRIamge"));
  Draw("activity_share");
  Advance(4);
  EXPECT_FALSE(FindShown("SharePart")) << "nobody could share it";
}

TEST_F(WelfareOffers, FestivalFindsLeadToTheirModes) {
  const auto drop = [](int conditionType) {
    return msg::ActivityAward{.awards = sample::Rewards(1, 1), .conditionType = conditionType};
  };
  GivenActivities({{Activity::AdditionalDrop, 0}});
  GivenSteps(Activity::AdditionalDrop, {drop(10043005), drop(10037005)});
  OpenHub();
  // The second drop keeps its row even though there is no description for it.
  EXPECT_THAT(AllTexts("dropDesc"), ElementsAre(T("Copy_Experience"), ""));
  // Gives the name of the page the button opened, or an empty string if none, and closes it so
  // that the next kind starts from nothing.
  const auto opened = [](FestivalDropType kind) {
    FestivalDrop::ButtonAction::CallAction(kind);
    const Page* page = PageManager::Instance().CurrentPage();
    const std::string name = page ? page->Name() : "";
    PageManager::Instance().ForceCloseAllUI();
    return name;
  };
  EXPECT_EQ(opened(FestivalDropType::EXP_RAID), "NewActivityCopyPage");
  EXPECT_EQ(opened(FestivalDropType::EXPEDITION), "NauticaPage");
  // No page opens for this kind; the player gets a tip instead.
  EXPECT_EQ(opened(FestivalDropType::MAZE), "");
  EXPECT_THAT(Tips(), Contains("This activity is not open yet"));
}

TEST_F(WelfareOffers, PostersLeadToTheirActivity) {
  OpenTab(Activity::HeroExpItemDoubleActivity, HOT_ACTIVITY);
  Draw("activity_poster");
  Tap("buttonClick");
  EXPECT_TRUE(PageManager::Instance().IsOpen("UIFormationPage"));
  PageManager::Instance().ForceCloseAllUI();

  // The row drives the poster: position places the button, of which x and y are used, and
  // activityName is the page it opens.
  GivenRows(tableActivityDataDao, {{.typeId = Activity::QXSelectOne,
                                    .position = "120,-8,0",
                                    .activityName = "BagPage",
                                    .prefabName = "HeroExpItemDouble"}});
  // Both the row and the list must be there before the hub opens.
  GivenActivities({{Activity::QXSelectOne, 0}});
  OpenHub();
  EXPECT_EQ(FindShown("buttonClick")->rect->Anchored(), Vec2(120, -8));
  Tap("buttonClick");
  EXPECT_TRUE(PageManager::Instance().IsOpen("BagPage"));
}

TEST_F(WelfareOffers, TheEntrancePageTurnsThroughWhatIsOn) {
  Open("ActivityEntrancePage/ActivityEntrancePage");
  Advance(0.5);
  Draw("activity_entrance");
  PageManager::Instance().ForceCloseAllUI();
  msg::SCActivityAssemble all;
  std::vector<std::string> rows;
  // Ranks fall from 20 to 11, and low ranks come first, so the first activity made is the last
  // card. It alone has a red point.
  for (int i = 0; i < 10; ++i) {
    const TableActivityEntrance row{
        .typeId = 10 + i, .name = "Event", .rank = 20 - i, .redPoint = i == 0 ? int{msg::RedPointType::NEW_MAIL} : 0};
    // The rows are computed, so they are turned into table lines here instead of being written
    // out.
    rows.push_back(LineOf(tableActivityEntranceDao.Shape(), &row));
    all.assemble.push_back(msg::ActivityAssembles{10 + i, sample::InHours(0), sample::InHours(50)});
  }
  GivenRows(tableActivityEntranceDao, rows);
  server.Answer([=](const msg::CSActivityAssemble&) { return all; });
  ShowRedPoint(msg::RedPointType::NEW_MAIL, true);
  Open("ActivityEntrancePage/ActivityEntrancePage");
  EXPECT_EQ(AllTexts("NameText").size(), 4u);
  EXPECT_FALSE(FindShown("leftArrow"));
  EXPECT_TRUE(FindShown("rightRedPoint")) << "the last card is lit";
  // Ten cards at four to a page make 4, 4 and 2, so two turns reach the end.
  Tap("rightArrow");
  Tap("rightArrow");
  EXPECT_EQ(AllTexts("NameText").size(), 2u);
  EXPECT_FALSE(FindShown("rightArrow"));
  // The lit card is now on the page itself, and nothing before it is lit.
  EXPECT_FALSE(FindShown("leftRedPoint"));
  // An empty list arriving on the last page must clear the cards and leave no way back to pages
  // that are gone.
  Push(msg::SCActivityAssemble{});
  EXPECT_TRUE(AllTexts("NameText").empty());
  EXPECT_FALSE(FindShown("leftArrow"));
}
}
