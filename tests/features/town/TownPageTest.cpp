/*
 * Plays the town screen in a running scene: its menu, the bar at the left with tasks and team, the
 * potion button, the zoom and the time in prison. Input comes as taps, as server messages or as
 * events raised by hand, and results are read from shown nodes, texts and the last message that
 * the server received. Folding, fading and effects take time, so the tests let the clock run
 * before they look. Pictures are kept along the way.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "features/automatic_play/Events.h"
#include "features/bag/AutoHpManager.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/left_bar/TownLeftBar.h"
#include "features/town/TownPage.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/SampleReplies.h"
#include "protocol/bag.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/team.h"
#include "render/cameras/CameraController.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/Events.h"
#include "tables/TablePlayerLevelExp.h"
#include "tables/TableSwitchCondition.h"

namespace {
using testing::Contains;
using testing::Not;

struct Town : InScene {
  static TownPage& Page() { return *PageManager::Instance().GetPage<TownPage>(); }
  void ChooseRum() {
    // The field is set directly, which tells nobody; the event makes the listeners take up the new
    // potion, and the frame lets them show it.
    AutoHpManager::Instance().selectedItemId = 216002;
    EventManager::TriggerEvent(CommonEvent::UPDATE_AUTOHP_ITEM);
    Frames(1);
  }
};

TEST_F(Town, MenuUnfoldsLeadsOnAndFoldsAsThePlayerRuns) {
  Advance(1);
  KeepPicture("town");
  EXPECT_FALSE(FindShown("TownPage/Achievement"));
  Tap("TownPage/m_extractButton");
  KeepPicture("town_menu");
  EXPECT_TRUE(FindShown("TownPage/Achievement"));
  EventManager::TriggerEvent(CommonEvent::ON_PlayerEnterRunState);
  Advance(0.4);
  EXPECT_FALSE(FindShown("TownPage/Achievement"));
}

TEST_F(Town, TeamTabShowsTheOthers) {
  Tap("TownLeftBar/toggles/1");
  KeepPicture("town_no_team");
  msg::Team team{.teamId = 5, .target = msg::TeamTarget{.targetId = 1}};
  team.members.push_back(msg::TeamMember{.playerId = Me().playerId, .playerName = "Me", .playerLevel = 40});
  // The two mates get the ids 71 and 72 and the levels 31 and 32, and just the first one follows.
  // Together with the player that makes the "3/5" below.
  for (const int i : {1, 2}) {
    team.members.push_back(
        msg::TeamMember{.playerId = 70 + i,
                        .playerName = "Mate",
                        .playerLevel = 30 + i,
                        .state = i == 1 ? msg::TeamMemberState::FOLLOWING : msg::TeamMemberState::NOT_FOLLOW,
                        .heroInfo = msg::TeamHero{.heroId = 111001},
                        .sceneId = 1001,
                        .lineId = 2,
                        .hp = 60});
  }
  Push(msg::SCCreateTeam{.team = team});
  Advance(0.4);
  KeepPicture("town_team");
  EXPECT_THAT(Texts(), Contains("3/5"));
}

TEST_F(Town, TheExperienceIsToldInWholePercents) {
  tablePlayerLevelExpDao.GetById(Me().level)->upGradeExp = 100;
  Me().extraExp = 0;
  // These numbers catch rounding: in doubles 0.29 * 100 and 0.57 * 100 fall just short of 29 and
  // 57, so cutting off the fraction would show 28% and 56%.
  for (const int exp : {29, 57, 99}) {
    Me().exp = exp;
    EventManager::TriggerEvent(CommonEvent::ChangeExperienceData, &Me());
    EXPECT_EQ(TextOf("Percentage"), fmt::format("{}%", exp));
  }
}

TEST_F(Town, ALockedTeamLeavesTheTasksAsTheyAre) {
  tableSwitchConditionDao.GetById("Team")->conditionParam = "99";
  Tap("TownLeftBar/toggles/1");
  EXPECT_TRUE(FindShown("TownLeftBar/taskTab"));
  EXPECT_TRUE(TownLeftBar::Instance()->GetToggle(TownLeftBarTabType::TaskTab).On());
  EXPECT_THAT(Texts(), Contains(testing::HasSubstr("99")));
}

TEST_F(Town, WhoStandsInDangerIsToldSoBeforeTheLevelThatIsMissingToo) {
  // Two hindrances hold at once, the unsafe place and a requirement of 99; the tip about the place
  // has to be among the texts.
  TheHost().isInSafeArea = false;
  tableSwitchConditionDao.GetById("VideoRecruit")->conditionParam = "99";
  TownAction::Press("VideoRecruitBtn");
  Frames(1);
  EXPECT_THAT(Texts(), Contains(T("FieldFreedAreaTips")));
}

TEST_F(Town, ATapDrinksThePotionThatWasChosen) {
  constexpr int herb = 212001;
  ChooseRum();
  // The answer names 212001 while 216002 was chosen, and the effect has to play all the same.
  server.Answer([](const msg::CSUseItem&) { return msg::SCUseItem{.result = 1, .function = 1001, .itemId = herb}; });
  Tap("TownPage/autoHpBtn");
  EXPECT_TRUE(server.Last<msg::CSUseItem>());
  EXPECT_TRUE(FindShown("TownPage/hpEffect2"));
  Advance(1);
  EXPECT_FALSE(FindShown("TownPage/hpEffect2"));
}

TEST_F(Town, ALongPressOnThePotionChoosesAnother) {
  ChooseRum();
  const Vec2 potion = CenterOf(*FindShown("TownPage/autoHpBtn"));
  Down(potion);
  // Held long enough to count as a long press. The release after it must not count as a tap as
  // well, which would use up a potion; hence the check that no CSUseItem was sent.
  Advance(1.5);
  Up(potion);
  Advance(0.4);
  EXPECT_TRUE(FindShown("AutoHpPage"));
  EXPECT_FALSE(server.Last<msg::CSUseItem>());
  KeepPicture("town_potions");
}

TEST_F(Town, ACloserLookClearsTheScreenAndAButtonLeadsBack) {
  auto& camera = *CameraController::Instance();
  camera.vectorScale = 0.7f;
  Advance(1);
  KeepPicture("town_zoomed");
  EXPECT_TRUE(TownZoom::isInScaleMode());
  // The node stays active and its canvas group alone fades, so FindShown still finds it at alpha
  // 0.
  EXPECT_EQ(FindShown("TownPage/m_tweenAlpha")->Get<CanvasGroup>()->Alpha(), 0);
  camera.vectorScale = 1;
  Advance(1);
  EXPECT_FALSE(TownZoom::isInScaleMode());
  EXPECT_EQ(FindShown("TownPage/m_tweenAlpha")->Get<CanvasGroup>()->Alpha(), 1);
}

TEST_F(Town, ASecondPressOnATabOpensItsPage) {
  server.Reply(msg::SCTeamList{});
  // The task tab is on from the start, so this single tap is already the second press.
  Tap("TownLeftBar/toggles/0");
  EXPECT_TRUE(FindShown("UITaskPage"));
}

TEST_F(Town, ATaskBarThatWasSlidAwayComesBackWithThePage) {
  Tap("TownLeftBar/showHide");
  EXPECT_FALSE(FindShown("TownLeftBar/taskTab"));
  // The bar was slid away by hand; opening the page again has to undo that, or the tasks would
  // stay out of sight.
  OpenPage("TownPage");
  Advance(0.5);
  EXPECT_TRUE(FindShown("TownLeftBar/taskTab"));
}

TEST_F(Town, ATaskIsGoneOnWithByAPressOnce) {
  ASSERT_TRUE(FindShown("TownLeftBar/taskItem_1001"));
  Tap("TownLeftBar/taskItem_1001", 0.1);  // the way is short
  EXPECT_TRUE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
  EXPECT_EQ(TaskLogic::Instance().FocusingTaskId, 1001);
}

TEST_F(Town, WhoLeavesTheFeastIsNotLedBackByTheTripThatHeWasOn) {
  Tap("TownLeftBar/taskItem_1001", 0.1);
  // Leaving has to end the trip that the tap on the task began, or the player would go on walking
  // to the old target.
  TownAction::Press("ExitSpring");
  EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
}

TEST_F(Town, APrisonerSeesTheTimeThatIsLeft) {
  // The time comes in milliseconds: 90 * 60 * 1000 is an hour and a half, shown as 01:30:00.
  Push(msg::SCPrisonInfo{.isInPrison = 1, .prisonSurplusTime = 90 * 60 * 1000});
  Frames(2);
  KeepPicture("town_prison");
  EXPECT_THAT(Texts(), Contains("01:30:00"));
  EXPECT_FALSE(FindShown("TownLeftBar"));
  Tap("prisonOutButton");
  EXPECT_TRUE(server.Last<msg::CSPayForFreedom>());
  // A message with its default values stands for freedom and brings the left bar back.
  Push(msg::SCPrisonInfo{});
  Frames(2);
  EXPECT_TRUE(FindShown("TownLeftBar"));
}
}
