/*
 * Plays the chapter page from its opening through fights, sweeps and rewards, with taps on the
 * client and replies from the sample server. The choice of chapter, difficulty and section lives
 * in Root().choices, which outlasts the page, so the fixture clears it before each test. Page
 * tests compare that shared choice through Here, while the first test asks CopyPlace::Choose
 * directly. Since the page ignores touches while it turns, the tests wait with UntilAtRest before
 * they go on.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/progress/ChapterData.h"
#include "engine/device/Preferences.h"
#include "features/copies/CopyPageParam.h"
#include "features/copies/main_copy/CopyPlace.h"
#include "features/tasks/records/TaskLocal.h"
#include "features/tasks/TaskTargetStrategy.h"
#include "features/team/TeamData.h"
#include "kit/game/InBattle.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Player.h"
#include "protocol/raid.h"
#include "protocol/team.h"
#include "tables/TableConfig.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/pages/PageManager.h"

using enum msg::EpisodeDifficulty;
using testing::Contains;
using testing::Not;

namespace {
struct MainCopyTest : InBattle {
  static constexpr int ticket = 214041;

  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InBattle::SetUp());
    Root().choices = {};
  }
  void Open() {
    Tap("sideButtons/Copy");
    ASSERT_TRUE(UntilAtRest());
  }
  // The first 0.3 seconds let the mask appear, or the page could pass for being at rest before it
  // has begun to turn. Then the book must be shown without the mask within 8 seconds. The extra
  // second passes only on success, and the comma makes the result true.
  bool UntilAtRest() {
    Advance(0.3);
    return Until([] { return FindShown("CopyPage/book") && !FindShown("CopyPage/eventMask"); }, 8) &&
           (Advance(1), true);
  }
  bool Shows(std::string_view text) const { return std::ranges::count(Texts(), text) > 0; }
  // Gives chapter, difficulty and section, so "3-1-3" is chapter 3, easy, section index 3. Hard is
  // 2, and sections count from 0: that index is fight 304.
  static std::string Here() {
    const auto& at = Root().choices;
    return fmt::format("{}-{}-{}", at.chapterShowIndex, at.curDifficulty, at.sectionIndex);
  }
};

// What the chapters, as the sample player has them, open with.
TEST_F(MainCopyTest, OpensWhereThePlayerIsAndWhereAVictoryLeads) {
  auto& memory = Root().choices;
  const auto choose = [](const CopyPageParam& param = {}) {
    const auto place = CopyPlace::Choose(param);
    return fmt::format("{}-{}-{}{}", place.chapter, std::to_underlying(place.diff), place.section,
                       place.isFirstOpen ? "!" : "");
  };
  // With -1 no chapter waits to be greeted. A chapter number here would take the lead over the
  // remembered place, as the cases with 1 show below.
  Role().needPlayEffectChapterId = -1;
  // The same request is made twice on purpose. The first call ignores it and uses up the first
  // opening, so the second gets the place that was asked for.
  const CopyPageParam asked{true, 1, EASY, 1};
  EXPECT_EQ(choose(asked), "3-1-3") << "the first time in a run of the client it is always the latest section";
  EXPECT_EQ(choose(asked), "1-1-1");
  EXPECT_EQ(choose({true, 2, HARD, 0}), "1-2-1") << "that one is closed: the latest of its difficulty";
  EXPECT_EQ(choose({true, 99, EASY, 0}), "3-1-3");

  // Without a request the remembered place counts, here the last section of chapter 2, whose
  // fights are 201 to 203.
  memory.chapterShowIndex = 2;
  memory.sectionIndex = 2;
  EXPECT_EQ(choose(), "2-1-2");
  const auto chapter = Role().GetChapter(2);
  // Victories are kept in two places: a preference on the device for each fight, under the
  // player's id, and the pass mark of the section in the chapter. The next chapter is chosen only
  // when both agree, so fight 203 alone changes nothing.
  const auto won = [&](std::initializer_list<int> sections) {
    for (const int id : sections) ThePreferences().Set(fmt::format("{}Sweep{}", Me().playerId, id), std::string("1"));
    chapter->GetSweepSectionData(EASY, 2)->isPassSection = true;
  };
  won({203});
  EXPECT_EQ(choose(), "2-1-2") << "two of its fights were never won on this device";
  won({201, 202});
  EXPECT_EQ(choose(), "3-1-0");
  Role().GetChapter(3)->isFirstPassChapter = true;
  EXPECT_EQ(choose(), "3-1-3!");
  Given(TableConfig::SweepOpenChapterCunt, 2);
  EXPECT_EQ(choose(), "2-1-2") << "there is no chapter after it yet";
  Role().needPlayEffectChapterId = 1;
  EXPECT_EQ(choose(), "1-1-0!");
  EXPECT_EQ(choose(), "2-1-2") << "greeted once";
  Role().needPlayEffectChapterId = 1;
  memory.isFirstOpenSweep = true;
  EXPECT_EQ(choose(), "3-1-3!") << "a new player's first chapter is greeted too";

  // Closes both hard sections of chapter 1. The request for a hard one then has nothing to fall
  // back on within its difficulty and goes to the latest easy section.
  for (const int section : {0, 1})
    Role().GetChapter(1)->GetSweepSectionData(HARD, section)->curState = msg::EpisodeState::NOT_OPEN;
  memory.isFirstOpenSweep = true;
  EXPECT_EQ(choose({true, 1, HARD, 0}), "3-1-3") << "no hard one is open";
}

TEST_F(MainCopyTest, AVictoryOpensTheNextChapterAndItsStarsAreRewarded) {
  ASSERT_NO_FATAL_FAILURE(Open());
  EXPECT_EQ(Here(), "3-1-3");
  EXPECT_TRUE(Shows("The bell"));
  const auto first = Role().GetChapter(1);  // its hard sections have opened meanwhile
  first->isFirstPassChapter = true;
  ThePreferences().Set(fmt::format("SweepChapter_{}_1_EASY", Me().playerId), std::string("1"));
  const int64_t diamonds = Coins().GetCoin(msg::ItemBaseType::DIAMOND);
  Tap("fightBtn", 0.2);
  // The place 3-1-3 has to arrive at the server as fight 304.
  EXPECT_EQ(server.Last<msg::CSRaidEnterFight>()->sweepEpisode, 304);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "4-1-0") << "the wheel has swung to the new chapter";
  EXPECT_TRUE(Shows("Low water"));
  EXPECT_TRUE(Shows("7/10"));
  EXPECT_GT(Coins().GetCoin(msg::ItemBaseType::DIAMOND), diamonds) << "for the stars";
  EXPECT_FALSE(first->isFirstPassChapter) << "or it would look as if it were closed";

  Tap("sweepStarPanel/banner");
  ASSERT_TRUE(FindShown("SweepRewardPage"));
  Tap("SweepRewardPage/btn");
  EXPECT_EQ(server.Last<msg::CSSweepRaidRequeReward>()->rewardId, 1);
  EXPECT_TRUE(FindShown("GetPage"));
  EXPECT_TRUE(Shows("26/15")) << "the next one";
}

TEST_F(MainCopyTest, TheWheelTurnsToAnOpenChapterWhichIsSwept) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // The short wait of 0.1 seconds is needed to catch the mask while the wheel still turns.
  Tap("roteTrans/2", 0.1);
  EXPECT_TRUE(FindShown("CopyPage/eventMask")) << "it takes no touches while it turns";
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "2-1-0");
  // The centre of the button is kept as a point, so that the later touch lands there even while
  // the page turns and the button may not be found by name.
  const Vec2 fight = CenterOf(*FindShown("fightBtn"));
  Tap("1_2", 0.1);
  Tap(fight, 0.1);
  EXPECT_FALSE(server.Last<msg::CSRaidEnterFight>()) << "its page has not turned yet";
  Advance(2);
  EXPECT_EQ(Here(), "2-1-2");

  const Vec2 wheel = CenterOf(*FindShown("dragRoll"));
  // A drag of 230 to the right goes back one chapter, from 2 to 1. The longer one of 600 then
  // stays at 1.
  Drag(wheel, wheel + Vec2{230, 0});
  Advance(3);
  EXPECT_EQ(Here(), "1-1-0");
  Drag(wheel, wheel + Vec2{600, 0});
  Advance(3);
  EXPECT_EQ(Here(), "1-1-0") << "nothing lies before the first";

  const auto tickets = sample::PlayerOf(server).Count(sample::Item(ticket));
  Tap("sweepBtn");
  // The toggle is set before the question is confirmed, so the second sweep below opens its result
  // without asking.
  Tap("MessageTogglePromptWindow/toggle", 0.2);
  Tap("MessageTogglePromptWindow/BtnOK");
  ASSERT_TRUE(FindShown("RapidBattleResultPage"));
  EXPECT_EQ(sample::PlayerOf(server).Count(sample::Item(ticket)), tickets - 1);
  EXPECT_EQ(Role().GetChapter(5)->curTimes, 7) << "all chapters share them";
  Advance(8);
  Tap("RapidBattleResultPage/closeBtn");
  Tap("sweepBtn");
  EXPECT_TRUE(FindShown("RapidBattleResultPage")) << "the question was silenced";

  // The page is hidden and shown again while the result is open. It has to finish and accept its
  // close button afterwards.
  PageManager::Instance().HideUI();  // for a plot
  Advance(0.2);
  PageManager::Instance().ShowUI();
  Advance(8);
  Tap("RapidBattleResultPage/closeBtn");
  EXPECT_FALSE(FindShown("RapidBattleResultPage"));
}

TEST_F(MainCopyTest, TheChapterInTheMiddleIsTheOneThatIsFought) {
  ASSERT_NO_FATAL_FAILURE(Open());
  const Vec2 wheel = CenterOf(*FindShown("dragRoll"));
  Drag(wheel, wheel + Vec2{230, 0});
  // Both taps fall while the wheel still moves. Neither may start a fight or change the
  // difficulty, which the final "2-1-0" confirms.
  Tap("fightBtn", 0.1);
  Tap("hardModeSelect/hardUnselect", 0.1);
  EXPECT_FALSE(server.Last<msg::CSRaidEnterFight>()) << "chapter 3 lies open until the wheel rests on chapter 2";
  // A drag of 12 is too short to reach another chapter, but it interrupts the wheel. The wheel
  // must still settle on chapter 2.
  Drag(wheel, wheel + Vec2{12, 0});  // touched again before that
  Advance(3);
  EXPECT_EQ(Here(), "2-1-0");

  Drag(wheel, wheel + Vec2{230, 0});
  PageManager::Instance().HideUI();  // a plot
  Advance(0.5);
  PageManager::Instance().ShowUI();
  Advance(3);
  EXPECT_EQ(Here(), "1-1-0");
}

TEST_F(MainCopyTest, AStoryThatHidesThePageLeavesItAtWork) {
  const auto hideAWhile = [this] {
    PageManager::Instance().HideUI();
    Advance(0.5);
    PageManager::Instance().ShowUI();
  };
  // With only 0.03 seconds the page is hidden in the middle of its opening. The second time it is
  // hidden 0.2 seconds into a turn of the wheel.
  Tap("sideButtons/Copy", 0.03);
  hideAWhile();
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "3-1-3");
  Tap("roteTrans/1", 0.2);
  hideAWhile();
  ASSERT_TRUE(UntilAtRest());
  // The first number is what is left and may exceed the second after a purchase, so 12 is shown as
  // "12/10".
  Push(msg::SCSweepRaidBuy{12, 1});
  EXPECT_TRUE(Shows("12/10"));
}

TEST_F(MainCopyTest, ARefusedSweepAndAPurchaseLeaveNothingStale) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Push(msg::SCSweepRaidBuy{12, 1});
  EXPECT_EQ(std::ranges::count(Texts(), "12/10"), 2) << "on the page, and on the card of the section";

  Tap("roteTrans/1", 0.1);
  ASSERT_TRUE(UntilAtRest());
  // The question is silenced beforehand, so the tap sends the sweep at once and meets the refusal.
  Root().choices.isMarkedSweptTips = true;
  server.Answer([](const msg::CSSweepRaidFastFight&) -> msg::SCSweepRaidFastFight { throw Refusal{"Not now."}; });
  Tap("sweepBtn");
  EXPECT_FALSE(FindShown("RapidBattleResultPage"));
  EXPECT_EQ(FightPowerEffectManager::Instance().CurPlayState(), FightPowerPlayState::Always);
}

TEST_F(MainCopyTest, ATaskLeadsToTheSectionThatItAsksFor) {
  // Otherwise the first opening would ignore the request and lead to the latest section, as the
  // first test shows.
  Root().choices.isFirstOpenSweep = false;
  TaskLocal task;
  TaskTargetLocal goal(task);
  // Fight 202 is the second of chapter 2, hence section index 1.
  goal.raidId = 202;
  TaskTargetStrategy::Of(TargetType::PASS_RAID_NUM)->finish(goal);
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "2-1-1");
  Tap("roteTrans/1", 0.1);
  ASSERT_TRUE(UntilAtRest());
  // Restoring the history opens the page again. It must follow the remembered choice and not the
  // task's request, which would lead back to 2-1-1.
  PageManager::Instance().MarkHistory();  // a fight
  PageManager::Instance().RestoreHistory();
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "1-1-0") << "where the player has gone since";
}

TEST_F(MainCopyTest, ATalkLeadsToTheSectionThatItHasCalled) {
  Root().choices.isFirstOpenSweep = false;
  PageManager::Instance().HideUI();
  // The page is opened while the pages are hidden, so it has to keep the requested place until it
  // is shown.
  OpenPage("CopyPage", CopyPageParam{.isParamOpenPanel = true, .chapterShowIndex = 2, .sectionIndex = 1});
  PageManager::Instance().ShowUI();
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "2-1-1");
}

TEST_F(MainCopyTest, HardSectionsAreShownWhereTheyAreOpen) {
  ASSERT_NO_FATAL_FAILURE(Open());
  Tap("hardModeSelect/hardUnselect", 0.1);
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "1-2-0") << "chapter 3 has no open one";
  EXPECT_TRUE(FindShown("hardEffect"));
  const Node& banner = *FindShown("sweepStarPanel/banner");
  // Looks at the banner every tenth of a second for a whole second. One look at the end would miss
  // a drop that was played again.
  for (int i = 0; i < 10; ++i) {
    Advance(0.1);
    EXPECT_EQ(banner.LocalPosition(), Vec3::zero) << "it drops in once";
  }
  Tap("hardModeSelect/easyUnselect", 0.1);
  ASSERT_TRUE(UntilAtRest());
  EXPECT_EQ(Here(), "1-1-0");
  EXPECT_FALSE(FindShown("hardEffect"));
}

TEST_F(MainCopyTest, WhoMayNotFightIsToldWhy) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // Forgets the earlier requests, so that the check at the end speaks only of this tap.
  server.Forget();
  Role().SetChallangeTimes(0, -1);
  Tap("fightBtn");
  EXPECT_THAT(Texts(), Contains(T("sweepCopyChangleTimes")));
  EXPECT_FALSE(server.Last<msg::CSRaidEnterFight>());
}

TEST_F(MainCopyTest, ALeaderPutsTheFightToTheTeam) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // A second member makes it a team, and the fight is put to the vote before it starts.
  Data<TeamData>().UpdateTeam(
      msg::Team{.members = {msg::TeamMember{.playerId = Me().playerId}, msg::TeamMember{.playerId = 77}}});
  Tap("fightBtn", 0.2);
  EXPECT_TRUE(FindShown("TeamVotePage"));
}

TEST_F(MainCopyTest, AnEmptyOrBrokenReplyLeavesThePageUsable) {
  AllowErrors();
  // The reply holds a single episode, 9, and negative numbers, and the count of open chapters
  // becomes negative too. UntilAtRest is not used, since the book may not appear. What counts is
  // that the mask goes and a button still works.
  server.Answer(
      [](const msg::CSGetRaidInfo&) { return msg::SCGetRaidInfo{{msg::Episode{.sweepEpisodeId = 9}}, -5, -1}; });
  Given(TableConfig::SweepOpenChapterCunt, -3);
  Tap("sideButtons/Copy", 4);
  EXPECT_FALSE(FindShown("CopyPage/eventMask"));
  Tap("CopyPage/formationBtn");
  EXPECT_TRUE(FindShown("FormationSelfOperatePage"));
}
}
