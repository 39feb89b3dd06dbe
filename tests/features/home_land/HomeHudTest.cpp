/*
 * Checks the pages that lie over the home land, on foot and from above: cream and protection
 * displays, raids and bounties, the war room, tasks, friends and the log. A test usually brings
 * the client or the local server into a certain state, opens a page or taps its way there, and
 * compares shown texts with that state or with the last request sent. Answers prepared for the
 * server have to be in place before the page that asks for them is opened. Raids and previews also
 * change the camp, so the tests follow the way back until the player is at home again.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/player/PlayerCoinData.h"
#include "features/formations/modes/FormationHomeLandPage.h"
#include "features/home_land/AtHome.h"
#include "features/home_land/HomeLandFightResultArgs.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/tasks/HomeTaskNamePage.h"
#include "features/tasks/TaskData.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Raids.h"
#include "protocol/collection.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"

namespace {
using testing::Contains;
using testing::HasSubstr;

struct HomeHudTest : AtHome {
  // Gives an empty text when the node or its text is missing, so a wrong path fails the comparison
  // instead of crashing the test.
  static std::string Read(std::string_view path) {
    const Node* node = FindShown(path);
    const auto* text = node ? node->GetBelow<Text>(false) : nullptr;
    return text ? text->GetText() : "";
  }
  // Taps its way up where GoAbove calls the game directly, so it also waits for the page that
  // belongs to the view from above.
  void GoUp() {
    Tap("HomeLandRunMainPage/overviewButton");
    ASSERT_TRUE(Until([] { return IsOpen("UIHomeLandMainPage"); }));
    Frames(2);
  }
};

TEST_F(HomeHudTest, OneGoesUpAndDownAgain) {
  ASSERT_TRUE(IsOpen("HomeLandRunMainPage"));
  KeepPicture("home_on_foot");
  ASSERT_NO_FATAL_FAILURE(GoUp());
  KeepPicture("home_from_above");
  EXPECT_TRUE(IsFromAbove());
  Tap("UIHomeLandMainPage/walkBtn");
  ASSERT_TRUE(Until([] { return !IsFromAbove() && IsOpen("HomeLandRunMainPage"); }));
  EXPECT_FALSE(IsOpen("UIHomeLandMainPage"));
}

struct OverTheTown : InGame {};

// Where no scene ends that would take the camera away.
TEST_F(OverTheTown, NobodyComesDownAfterTheLoginIsLost) {
  sample::ShowHome();
  OpenPage("UIHomeLandMainPage");
  Frames(2);
  // No time passes after the tap, so the flight down is still under way when the login is lost.
  Tap("UIHomeLandMainPage/walkBtn", 0);
  ASSERT_TRUE(AtHome::Overview().isAutoMoving);
  GameMain::BackToLogin();
  // Long enough for the flight to have ended; its end must no longer open the page for walking.
  Advance(3);
  EXPECT_FALSE(AtHome::IsOpen("HomeLandRunMainPage"));
}

TEST_F(HomeHudTest, CreamWarnsBeforeTheHousesOverflow) {
  ASSERT_NO_FATAL_FAILURE(GoUp());
  const int max = Home().GetAllCreamBuildingMaxTotalStorage();
  ASSERT_GT(max, 0);
  // One amount for each look: with a maximum of 1000 these are 1000 in orange, 810 in yellow and
  // 500 without a colour. The 81 percent lie just above the point where the warning starts to be
  // expected.
  const std::pair<int, std::string> cases[] = {
      {max, "<color=#e96d25ff>{}</color>"}, {max * 81 / 100, "<color=#f9cf45ff>{}</color>"}, {max / 2, "{}"}};
  for (const auto& [cream, look] : cases) {
    Coins().UpdateCoinValue(msg::ItemBaseType::HOMELAND_CREAM, cream, 0);
    // The event is raised by hand because the display is expected to follow it; setting the value
    // is only half of the change.
    EventManager::TriggerEvent(CommonEvent::ON_CoinDataChange, &Coins());
    // The pattern is chosen at run time, so fmt has to be told not to check it while compiling.
    EXPECT_EQ(Read("creamValue"), fmt::format(fmt::runtime(look), cream));
  }
}

TEST_F(HomeHudTest, ASafeHomeCountsDown) {
  // 3,724,500 ms are 1:02:04.5. After 1.1 seconds 1:02:03.4 is left, shown without the fraction;
  // the half second keeps the result away from the edge of a full second.
  Home().protectEndTime = sample::Now() + 3'724'500;
  Advance(1.1);
  EXPECT_EQ(Read("protectTime"), "1:02:03");
  // Runs out during the next wait, after which the whole sign has to be gone and not just stand at
  // zero.
  Home().protectEndTime = sample::Now() + 500;
  Advance(2.5);
  EXPECT_FALSE(FindShown("protectSign"));
}

TEST_F(HomeHudTest, ARaidLeadsThereAndBackToTheList) {
  ASSERT_NO_FATAL_FAILURE(GoUp());
  OpenPage("HomePlunderPage");
  Frames(4);
  KeepPicture("home_plunder");
  Tap("HomePlunderPage/plunderCell(Clone)/detectBtn");
  // The camp alone is not enough: the next steps need the page of the enemy's home, so its button
  // is awaited too.
  ASSERT_TRUE(Until([] { return Home().Camp == HomelandCamp::Enemy && FindShown("UIHomeLandMainPage/robBtn"); }));
  Advance(1);
  KeepPicture("home_enemy");
  EXPECT_FALSE(IsOpen("HomePlunderPage"));
  // Kept now, while the detected home is at hand, to compare it with the requests that follow.
  const int64_t owner = Home().detectInfo->playerId;

  // The one found may already be on the list of enemies. Taking them off first brings both cases
  // to the same start, with the button for adding.
  if (FindShown("btnRemoveEnemy")) Tap("btnRemoveEnemy");
  Tap("btnAddEnemy");
  EXPECT_EQ(server.Last<msg::CSAddHomeLandEnemy>()->enemyId, owner);
  EXPECT_TRUE(FindShown("btnRemoveEnemy"));
  // Comes as a push without a request from here; the second value is the number of bounties left,
  // read again two lines below.
  Push(msg::SCPublishWantedMessage{owner, 1});
  EXPECT_TRUE(FindShown("btnRemoveOffer"));
  EXPECT_EQ(Home().LeftPublishCount, 1);

  Tap("UIHomeLandMainPage/robBtn");
  KeepPicture("home_raid_question");
  Tap("MessageBoxWindow/BtnOK");
  EXPECT_EQ(server.Last<msg::CSHomeLandEnterFight>()->playerId, owner);
  // The mask keeps taps away while the raid is on its way, and it must have gone at the end of the
  // test.
  EXPECT_TRUE(FindShown("clickMask"));
  ASSERT_TRUE(Until([] { return IsOpen("HomeLandFightResult"); }, 60));
  Advance(1);
  KeepPicture("home_raid_won");
  Tap("HomeLandFightResult/playback");
  KeepPicture("home_raid_record");
  ClosePage("HomeBattlePlayback");
  Frames(2);
  Tap("HomeLandFightResult/closeBtn");
  // Closing the result leads back to the list from which the raid began, and the camp is the
  // player's own again.
  ASSERT_TRUE(Until([] { return IsOpen("HomePlunderPage"); }, 20));
  EXPECT_EQ(Home().Camp, HomelandCamp::MySelf);
  EXPECT_FALSE(FindShown("clickMask"));
}

TEST_F(HomeHudTest, APriceIsSetOnAnEnemysHomeAndWithdrawn) {
  ASSERT_NO_FATAL_FAILURE(GoUp());
  const int64_t enemy = sample::Other(5).playerId;
  Home().OnPreviewEnemyHome(enemy, 1);
  // The button appears only after the enemy's home has loaded, so it is awaited before anything is
  // tapped.
  ASSERT_TRUE(Until([] { return IsShown("UIHomeLandMainPage/btnPublishOffer"); }));
  Advance(1);
  KeepPicture("home_of_an_enemy");
  Tap("UIHomeLandMainPage/btnPublishOffer");
  Tap("HomePublishOfferPage/publishBtn");
  ASSERT_TRUE(server.Last<msg::CSPublishWantedMessage>());
  EXPECT_EQ(server.Last<msg::CSPublishWantedMessage>()->wantedPlayerId, enemy);
  // Withdrawing turns the buttons round: the one for removing disappears and the one for
  // publishing returns.
  Tap("UIHomeLandMainPage/btnRemoveOffer");
  EXPECT_FALSE(IsShown("UIHomeLandMainPage/btnRemoveOffer"));
  EXPECT_TRUE(IsShown("UIHomeLandMainPage/btnPublishOffer"));
}

TEST_F(HomeHudTest, AfterAPreviewFromAFriendsHomeThePlayerIsReallyAtHome) {
  Visit(sample::Other(3).playerId);
  Home().OnPreviewEnemyHome(sample::Other(5).playerId, 1);
  ASSERT_TRUE(Until([] { return IsShown("UIHomeLandMainPage/robBtn"); }));
  Advance(1);
  // Leaving the preview must lead neither to the friend nor to a mere change of camp. The home is
  // entered anew, with a request for the player's own id, and its plots are there again.
  Press("UIHomeLandMainPage/exitBtnName");
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(server.Last<msg::CSEnterHomeLand>()->playerId, Me().playerId);
  EXPECT_EQ(Home().Camp, HomelandCamp::MySelf);
  EXPECT_FALSE(Home().GridInfo().empty());
}

TEST_F(HomeHudTest, ALostDefenceIsShownAndCounted) {
  ASSERT_NO_FATAL_FAILURE(GoUp());
  // The result has to be shown even for an attacker's ship that the client does not know.
  constexpr int unknownShip = 77;
  Push(msg::SCHomeLandDefenderFightSettle{.result = 1, .cream = 320, .wv = 1111, .attackerShipId = unknownShip});
  ASSERT_TRUE(Until([] { return IsOpen("HomeLandFightResult"); }, 60));
  Tap("HomeLandFightResult/closeBtn");
  // The war value is the one from the push, so the display has to be refreshed when the result is
  // closed.
  EXPECT_EQ(Read("UIHomeLandMainPage/warValue"), "1111");
  // Nothing of the fight may stay behind: neither the mask over the page nor the camera's focus on
  // a building.
  EXPECT_FALSE(FindShown("clickMask"));
  EXPECT_FALSE(Overview().isFoucusingBuilding);
}

TEST_F(HomeHudTest, TheWarRoomShowsWhatTheNextLevelsOpen) {
  // Set on the server before the page is opened, so that higher levels are still ahead and the
  // page has something to announce.
  Server().PlotOf(2).buildingLevel = 2;
  OpenPage("HomeLandWarRoomPage");
  Frames(4);
  KeepPicture("home_war_room");
  const auto texts = Texts();
  EXPECT_THAT(texts, Contains(HasSubstr("First watch")));
  EXPECT_THAT(texts, Contains(HasSubstr("opens with a war house of level")));

  Tap("HomeLandWarRoomPage/editBtn");
  // Held by reference, so the choice below changes the very formation that the page is editing.
  auto& watch = *PageManager::Instance().GetPage<FormationHomeLandPage>()->CurFormation();
  EXPECT_EQ(watch.GetBattleHeroCount(), 2) << "nobody was sent away";
  // Takes the place of dragging heroes about; the third argument is left empty.
  FormationHomeLandPage::OnChoseHero(watch, {111002, 111003, 113002}, {});
  Tap("FormationHomeLandPage/closeBtn");
  const auto& captain = sample::PlayerOf(server);
  // The expected power is added up from the server's own heroes, independently of what the page
  // has calculated.
  int power = 0;
  for (const int hero : {111002, 111003, 113002})
    power += captain.PowerOf(*Find(captain.heroes, &msg::Hero::heroId, hero));
  // The new figure may need a moment to appear after the page is closed, hence the wait instead of
  // a plain comparison.
  EXPECT_TRUE(Until([&] { return Read("HomeLandWarRoomPage/fightPower") == fmt::to_string(power); }, 2));
}

TEST_F(HomeHudTest, TasksAreTakenAndFinishedAtOnce) {
  Advance(1);  // without a task their bar slides away
  EXPECT_FALSE(FindShown("HomeLandLeftBar/tabsTweener"));
  OpenPage("HomeLandTaskPage");
  Frames(4);
  KeepPicture("home_tasks");
  Tap("HomeLandTaskPage/cell(Clone)/getTaskBtn");
  EXPECT_TRUE(FindShown("HomeLandTaskPage/cell(Clone)/gotoTaskBtn"));
  // Checked before it is used further: accepting must have brought the task to the client, not
  // just changed the button.
  ASSERT_TRUE(TaskData::Instance().GetTask(7101));
  ClosePage("HomeLandTaskPage");
  Advance(0.5);
  KeepPicture("home_left_bar");
  EXPECT_TRUE(FindShown("HomeLandLeftBar/taskItem_7101"));

  OpenPage("HomeLandTaskPage");
  Frames(4);
  // With the unlock level at 9 the tap may send nothing. Lowering it to 1 lets the same button
  // through, so the level alone makes the difference.
  Given(TableConfig::HomelandTaskQuickStartUnlockLevel, 9);
  Tap("finishAll");
  EXPECT_FALSE(server.Last<msg::CSFinishAllTask>());
  Given(TableConfig::HomelandTaskQuickStartUnlockLevel, 1);
  Tap("finishAll");
  EXPECT_EQ(server.Last<msg::CSFinishAllTask>()->taskType, msg::TaskType::HOME_TASK);
  EXPECT_TRUE(Until([] { return IsOpen("GetPage"); }));
}

TEST_F(HomeHudTest, AShiftInAWorkshopEndsTheTaskThatAsksForOne) {
  // Plot 10 is the refinery of the sample home, as the next test also relies on.
  constexpr int shelves = 7103, refinery = 10;
  Ask(msg::CSAcceptHomeLandTask{shelves});
  Ask(msg::CSStartWork{
      .id = refinery, .formulaId = 701, .heroIds = {sample::crew[0], sample::crew[1], sample::crew[2]}});
  Advance(61);
  // The 61 seconds finish the shift but not the task: it stays in progress until the product is
  // collected.
  EXPECT_EQ(TaskData::Instance().GetTask(shelves)->taskState, TaskState::TASK_DOING);
  Ask(msg::CSFinishProduce{.id = refinery});
  Frames(3);
  EXPECT_EQ(TaskData::Instance().GetTask(shelves)->taskState, TaskState::TASK_OK);
}

TEST_F(HomeHudTest, ANewcomersTaskKnowsWhereToGo) {
  using enum msg::HomeBuildingType;
  EXPECT_EQ(HomeTaskNamePage::GetBuildingByType(RefineryFactory)->id, 10);
  // No building of a kind gives null, which callers have to expect.
  EXPECT_FALSE(HomeTaskNamePage::GetBuildingByType(SoulFactory));
  // Changes the client's record in place, without the server, to get a second refinery beside the
  // one on plot 10.
  const auto second = Home().GetMyGridInfo(9);
  second->buildingType = RefineryFactory;
  second->buildingLevel = 3;
  EXPECT_EQ(HomeTaskNamePage::GetBuildingByType(RefineryFactory)->id, 9);  // both are of level 3
  // With plot 9 now built on, 11 is the one found without a building.
  EXPECT_EQ(HomeTaskNamePage::GetWithoutBuilding()->id, 11);

  ASSERT_NO_FATAL_FAILURE(GoUp());
  // The first task arrives ready to be rewarded. Taking the reward moves the newcomer on, so the
  // record holds task 2 at the end.
  Push(msg::SCGetHomeLandNewUserTaskList{msg::HomeLandNewUserTaskInfo{.taskId = 1, .taskState = 1, .curProcess = 2}});
  Tap("taskInfo/taskBtn");
  KeepPicture("home_newcomer");
  Tap("HomeTaskNamePage/getRewards");
  EXPECT_TRUE(Until([] { return IsOpen("GetPage"); }));
  EXPECT_EQ(Home().newUserTaskInfo->taskId, 2);
}

TEST_F(HomeHudTest, FriendsWhoNeedNoHelpComeFirst) {
  const auto person = [](int64_t id, std::string name, bool needsHelp, int warValue) {
    return msg::RelatedPlayerInfo{.pid = id, .name = std::move(name), .wv = warValue, .oper = needsHelp};
  };
  // Ada has the lowest war value but needs help, so sorting by value alone would put her first.
  // Among the two who need none, Cleo with 20 comes before Bo with 50. The wanted player, 77, is
  // deliberately in no list.
  const msg::SCGetHomeLandFriend lists{
      .friendList = {person(1, "Ada", true, 10), person(2, "Bo", false, 50), person(3, "Cleo", false, 20)},
      .wantedPlayer = 77};
  // The answer is captured by value and outlives this scope's use of it, whenever the page asks.
  server.Answer([=](const msg::CSGetHomeLandFriend&) { return lists; });
  OpenPage("HomeLandFriendPage");
  Frames(4);
  EXPECT_EQ(Read("leftName"), "Cleo");
  Tap("HomeLandFriendPage/toggles/1");
  // The answer names no enemies, so the second tab has to say so instead of staying blank.
  EXPECT_EQ(Read("emptyContentText"), T("home_noEnemy"));
  Tap("HomeLandFriendPage/toggles/2");
  EXPECT_FALSE(FindShown("myoffer"));  // nobody knows the one whom they want
}

TEST_F(HomeHudTest, TheLogTellsHowLongAgo) {
  const auto entry = [](int type, int id, int64_t secondsAgo) {
    return msg::HomeLandLogInfo{.logType = type,
                                .playerId = 5,
                                .time = sample::Now() - secondsAgo * 1000,
                                .operationName = "Ada",
                                .operationId = id};
  };
  using enum msg::HomeLogType;
  // One entry for each unit: 59 seconds are shown as 1 minute, 3,660 seconds as 1 hour, and 90,001
  // seconds, just over 25 hours, as 1 day.
  const msg::SCHomeLandLogInfo log{
      {entry(DefendRob, 1, 59), entry(AttackRob, 0, 61 * 60), entry(DefendRob, 0, 90'001)}};
  server.Answer([=](const msg::CSHomeLandLogInfo&) { return log; });
  OpenPage("HomeLogInfoPage");
  Frames(4);
  const auto texts = Texts();
  for (const auto& age : {T("minutesBefore", 1), T("lastLoginHours", 1), T("lastLoginDays", 1)}) {
    EXPECT_THAT(texts, Contains(age));
  }
  EXPECT_EQ(std::ranges::count(texts, "Enemy"), 1);
  // None of the three entries is about production, so this tab shows its empty state.
  Tap("produceTab");
  EXPECT_TRUE(FindShown("HomeLogInfoPage/emptyContent"));
}
}
