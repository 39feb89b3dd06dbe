/*
 * Plays through the pages of a celebration season: its entrance, pass, tasks, trial stages,
 * line-ups, sign-in and quiz. The fixture builds on the one for battles because some stages are
 * really fought. Tests open a page, tap by path or by text, and then look at the texts shown, the
 * pages open and the last request the server got. A replaced answer must be in place before the
 * page asks for it. Where a request must not be sent, or must be a new one, the recorded requests
 * are forgotten first.
 */
#include <gmock/gmock.h>

#include "battle/BattleViewManager.h"
#include "data/formations/FormationData.h"
#include "data/player/PlayerRoleData.h"
#include "features/festivals/person/PersonCarnivalEnterPage.h"
#include "features/formations/adjust/FomationAdjustPanel.h"
#include "features/formations/picker/UISwitchHeroPage.h"
#include "features/guide/GuideManagerBase.h"
#include "kit/game/GivenGuides.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Things.h"
#include "protocol/guide.h"
#include "protocol/hero.h"
#include "protocol/year_activity.h"
#include "tables/TableCelebrationPersonOpen.h"
#include "tables/TableCelebrationPersonTrialStage.h"
#include "tables/TableGuide.h"
#include "tables/TableGuideStep.h"
#include "tables/TableGuideStepEnvironment.h"
#include "tables/TableGuideStepExtra.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct PersonCarnival : InBattle {
  void Open(const char* page, const Any& param = {}) {
    OpenPage(page, param);
    Advance(0.5);
  }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  // A reward page covers what a test wants to tap next, so it is closed here. The ASSERT leaves
  // only this helper when it fails, and the test itself goes on.
  void CloseRewards() {
    ASSERT_TRUE(IsOpen("GetPage"));
    ClosePage("GetPage");
    Advance(0.5);
  }
  // Row 1 of the table has to exist, as the hero page gets it as its parameter.
  static const TableCelebrationPersonOpen* Season() { return tableCelebrationPersonOpenDao.GetById(1); }
};

TEST_F(PersonCarnival, EachActivityOpensInItsOwnTime) {
  server.Answer([](const msg::CSEnterCelebrationPerson&) {
    using enum msg::CelebrationPersonActivityType;
    // One activity lies on each side of its time and one within it: the pass ended an hour ago,
    // the hero tasks begin in an hour, and the gifts began an hour ago and last two more. Sign-in
    // is not in the list at all.
    return msg::SCEnterCelebrationPerson{
        .seasonId = 1,
        .endTime = sample::InHours(9),
        .activitys = {msg::CelebrationPersonActivity{PASS, sample::InHours(-5), sample::InHours(-1)},
                      msg::CelebrationPersonActivity{HERO_TASK, sample::InHours(1), sample::InHours(2)},
                      msg::CelebrationPersonActivity{GIFT, sample::InHours(-1), sample::InHours(2)}}};
  });
  Open("PersonCanival/PersonCarnivalEnterPage");
  Tap("battlePass");
  EXPECT_THAT(Texts(), Contains("Event Ended"));
  Advance(3);
  Tap("heroUp");
  EXPECT_THAT(Texts(), Contains("Event Not Open Yet"));
  EXPECT_FALSE(IsOpen("PersonCanival/PersonCarnivalBPPage") || IsOpen("PersonCanival/PersonCarnivalHeroUpPage"));
  Tap("gift");
  EXPECT_TRUE(IsOpen("PersonCanival/CanivalGriftPage"));
  ClosePage("PersonCanival/CanivalGriftPage");
  Advance(0.5);
  Tap("signIn");
  EXPECT_TRUE(IsOpen("CelebrationSignInPage")) << "it has no time of its own";
}

TEST_F(PersonCarnival, TheDaysAreSignedInAnUnknownSeasonToo) {
  // Season 7 has no row in the table, and the error about it has to be announced before the page
  // opens. The pass cannot open without the season, while the sign-in can.
  ExpectError("未找到对应赛季7");
  server.Answer([](const msg::CSEnterCelebrationPerson&) { return msg::SCEnterCelebrationPerson{.seasonId = 7}; });
  Open("PersonCanival/PersonCarnivalEnterPage");
  Tap("battlePass");
  EXPECT_FALSE(IsOpen("PersonCanival/PersonCarnivalBPPage"));
  Tap("signIn");
  EXPECT_TRUE(IsOpen("CelebrationSignInPage"));
}

TEST_F(PersonCarnival, ThePassPaysOnceAndItsSecondLaneLeadsToThePurchase) {
  Open("PersonCanival/PersonCarnivalEnterPage");
  Tap("battlePass", 1);
  // One request has to collect everything, which is why neither the button for all nor a single
  // one may be left afterwards.
  Tap("claimAll");
  const auto* asked = server.Last<msg::CSGetCelebrationPersonPassReward>();
  ASSERT_TRUE(asked);
  EXPECT_TRUE(asked->lev.has() && !asked->isHigh.has()) << "level 0 of no lane means all of them";
  CloseRewards();
  EXPECT_FALSE(FindShown("claimAll") || FindShown("track/receiveBtn"));
  // The claim above would otherwise still be the last request and hide whether the locked lane
  // asked for a reward.
  server.Forget();
  Tap("track/unlockBtn");
  EXPECT_FALSE(server.Last<msg::CSGetCelebrationPersonPassReward>());
  ASSERT_TRUE(IsOpen("PersonCanival/PersonCarnivalBPBuyPage"));
  Tap("charge");
  Tap("BtnOK");  // there is another offer
  EXPECT_FALSE(IsOpen("PersonCanival/PersonCarnivalBPBuyPage"));
  // The purchase opens the second lane, so there is something to claim again on a track that had
  // been emptied.
  EXPECT_TRUE(FindShown("track/receiveBtn"));
}

TEST_F(PersonCarnival, TasksLeadUpThePass) {
  Open("PersonCanival/PersonCarnivalEnterPage");
  Tap("battlePass", 1);
  EXPECT_THAT(Texts(), Contains("40/100"));
  TapText("Tasks", 1);
  // The task gives 30 points and a bonus of 20%, which makes 36. Together with the 40 from before
  // the pass then stands at 76 of 100.
  EXPECT_THAT(Texts(), Contains("+30 +20%"));
  server.Forget();
  TapText("Claim");
  ASSERT_TRUE(server.Last<msg::CSGetCelebrationPersonPassTaskReward>());
  EXPECT_THAT(Texts(), Contains("76/100"));
}

TEST_F(PersonCarnival, AStageIsWonAndTheNextOneOpens) {
  GivenHeartbeat();
  Open("PersonCanival/PersonCarnivalHeroTryPage", std::string("swords"));
  TapText("The long night");
  Tap("enterBattle");
  // Every step needs the one before it, so the test stops at the first that fails.
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  // Leaving the result must lead back to the stages, where the battle button shows again.
  ASSERT_TRUE(Until([] { return FindShown("enterBattle"); }));
}

TEST_F(PersonCarnival, AStageBringsItsLesson) {
  GivenGuides();
  // The rows form a chain: stage 1 names guide 5, guide 5 has the step with tag 1, the extra row
  // with the same tag brings the text, and its environment "any" is looked up in the last guide
  // table. A broken link would leave the lesson without its text.
  GivenRows(tableGuideDao, {{.guideId = 5}});
  GivenRows(tableGuideStepDao, {{.tag = 1, .guideId = 5, .stepId = 1}});
  GivenRows(
      tableGuideStepExtraDao,
      {{.tag = 1, .envPrefabId = "any", .type = "Click", .param = "EmptyButton", .textModuleId = "Guide_Welcome"}});
  GivenRows(tableGuideStepEnvironmentDao, {{.EnvPrefabId = "any", .EnvType = "AnyEnvironment"}});
  GivenRows(tableCelebrationPersonTrialStageDao, {{.stageId = 1, .enemy = 1, .guideId = 5}});
  // No guide counts as completed, so guide 5 is still due. This answer and the rows have to be
  // there before the guides are initialized.
  server.Answer([](const msg::CSGetCompletedGuides&) { return msg::SCGetCompletedGuides{}; });
  GuideManagerBase::Initialize([] {});
  Open("PersonCanival/PersonCarnivalHeroTryPage", std::string("swords"));
  Tap("enterBattle");
  ASSERT_TRUE(Until([] { return GuideManagerBase::Running(); }, 30));
  Advance(1);
  KeepPicture("trial_lesson");
  EXPECT_THAT(Texts(), Contains(T("Guide_Welcome")));
  // The lesson has to appear within the battle, not on the page the battle was started from.
  EXPECT_TRUE(BattleViewManager::enabled());
}

TEST_F(PersonCarnival, OnlyTheRightLineUpMayFight) {
  std::vector<int> lineUp{112001, 113004};
  // The answer reads the line-up by reference, so assigning it later changes what the next request
  // gets. It is given back under the first type that was asked for.
  server.Answer([&](const msg::CSGetCommonFormation& asked) {
    msg::PlayerFormation formation{.formationId = 1};
    for (const int id : lineUp) formation.formationItems.push_back(msg::FormationItem{.heroId = id});
    return msg::SCGetCommonFormation{{msg::CommonFormationData{asked.formationType.at(0), formation}}};
  });
  Open("PersonCanival/PersonCarnivalHeroTrialPage");
  Tap("challenge");
  EXPECT_THAT(Texts(), Contains(T("CelebrationPersonNewWrong"))) << "113004 is a stranger here";
  // This line-up has no stranger in it but lacks the hero who is required, so it must be refused
  // for the other reason.
  lineUp = {111001};
  // Covering the trial page and coming back to it makes it take up the changed line-up.
  OpenPage("CelebrationSignInPage");
  Advance(0.5);
  ClosePage("CelebrationSignInPage");
  // The same tip is expected a second time, so the first one needs time to go.
  Advance(3);
  Tap("challenge");
  EXPECT_THAT(Texts(), Contains(T("CelebrationPersonNewWrong"))) << "112001 must take part";
  // Both refusals must come from the page itself, before anything is sent.
  EXPECT_FALSE(server.Last<msg::CSCelebrationPersonNewTrailFight>());

  Tap("heroLimit");
  EXPECT_TRUE(IsOpen("PersonCanival/PersonCarnivalHeroLimitPage"));
  ClosePage("PersonCanival/PersonCarnivalHeroLimitPage");
  Tap("formation", 1);
  EXPECT_TRUE(IsOpen("NormalFormationPage"));
}

TEST_F(PersonCarnival, ATrialsFirstLineUpBeginsWithNobody) {
  Open("PersonCanival/PersonCarnivalHeroTrialPage");
  Tap("formation", 1);
  ASSERT_TRUE(IsOpen("NormalFormationPage"));
  KeepPicture("trial_begins");
  // Place 2 is still empty, and clicking it opens the choice of heroes.
  FindShown("adjustPanel")->Get<FomationAdjustPanel>()->OnFormationItemClick(2);
  Advance(0.5);
  ASSERT_TRUE(IsOpen("UISwitchHeroPage"));
  KeepPicture("trial_heroes");
  const auto offered = Each(PageManager::Instance().GetPage<UISwitchHeroPage>()->Candidates(), &HeroData::heroId);
  // The position among the candidates serves as the number of the button to tap, so both must be
  // in the same order. A hero who is not offered would give a number past the last button.
  TapThe(static_cast<int>(std::ranges::find(offered, 112001) - offered.begin()), "switchBtn");
  KeepPicture("trial_line_up");
  // Another empty place offers the same heroes without the one who was just placed.
  FindShown("adjustPanel")->Get<FomationAdjustPanel>()->OnFormationItemClick(6);
  Advance(0.5);
  EXPECT_EQ(PageManager::Instance().GetPage<UISwitchHeroPage>()->Candidates().size(), offered.size() - 1)
      << "one has a place already";
  ClosePage("UISwitchHeroPage");
  Advance(0.5);
  ClosePage("NormalFormationPage");
  Advance(0.5);
  // Now that 112001 takes part, the challenge has to reach the server.
  Tap("challenge");
  EXPECT_TRUE(server.Last<msg::CSCelebrationPersonNewTrailFight>());
}

TEST_F(PersonCarnival, StarsAndDaysPayOnce) {
  Open("PersonCanival/PersonCarnivalHeroUpPage", Season());
  TapText("Claim");
  CloseRewards();
  ClosePage("PersonCanival/PersonCarnivalHeroUpPage");
  Advance(0.5);
  Open("CelebrationSignInPage");
  server.Forget();
  TapText("Claim");
  ASSERT_TRUE(server.Last<msg::CSYearDailySignIn>());
  // Day 2 is the first that can be claimed. The next tap on the same text reaches day 3, which
  // shows that a claimed day no longer offers its button.
  EXPECT_EQ(server.Last<msg::CSYearDailySignIn>()->curDay, 2);
  CloseRewards();
  TapText("Claim");
  EXPECT_EQ(server.Last<msg::CSYearDailySignIn>()->curDay, 3);
}

TEST_F(PersonCarnival, AQuestionIsAnsweredOnce) {
  Open("PersonCanival/PersonCarnivalEnterPage");
  Tap("interestActivityBtn");
  ASSERT_TRUE(IsOpen("CelebrationAnswerPage"));
  // A wrong answer closes the question but does not use it up, so it can be answered again below.
  TapText("A cannon");
  EXPECT_THAT(Texts(), Contains(T("AnswerResultError")));
  EXPECT_FALSE(IsOpen("CelebrationAnswerPage"));
  Advance(3);
  Tap("interestActivityBtn");
  TapText("Her cat");
  CloseRewards();
  Tap("interestActivityBtn");
  // The right answer from before would still be recorded. Once it is forgotten, a further tap must
  // send nothing.
  server.Forget();
  TapText("Her cat");
  EXPECT_FALSE(server.Last<msg::CSYearFunActivityQA>());
}
}
