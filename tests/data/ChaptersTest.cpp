/*
 * Checks how the player's chapter data turns server reports into what the raid pages show. SetUp
 * fills small chapter, episode, condition and reward tables, then creates the player, and the
 * tests push messages and read the results through Role(). The reports cover open episodes, first
 * victories, stars, biographies and star rewards. First-time effects are remembered in stored
 * preferences, so a repeated report has to be told apart from a new one.
 */
#include "data/activities/FestivalDropData.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/ChapterData.h"
#include "data/progress/RaidSailLogChapterData.h"
#include "data/progress/StarRewardInfo.h"
#include "engine/device/Preferences.h"
#include "framework/storage/DataSave.h"
#include "kit/game/GivenPlayer.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/raid.h"
#include "queries/TableCopyBlo.h"
#include "queries/TableRaidSailLogBlo.h"
#include "tables/TableHero.h"
#include "tables/TableRaidSweepStarRewards.h"

using enum msg::EpisodeDifficulty;
using enum msg::EpisodeState;

struct ChaptersTest : Online {
  void SetUp() override {
    Online::SetUp();
    GivenRows(tableHeroDao, {{.heroId = 12, .heroName = "Ivy", .isHero = 1}});
    // The placeholders are filled by position from the parameters in an episode's starCondition.
    GivenRows(tableRaidStarContionDao, {{1, "Win in {0} rounds"}, {2, "{2} at level {0}"}});
    GivenRows(tableRaidChapterDao, {{.chapterId = 1, .chapterType = 1, .chapterIcon = "a", .chapterBackground = "b"},
                                    {.chapterId = 2, .chapterType = 1}});
    // A starCondition lists its stars between semicolons, each as a condition id, a comma and
    // parameters joined by dashes. Episode 11 thus has condition 1 with 3, an empty star, and
    // condition 2 with 30, 5 and 12.
    GivenRows(tableRaidSweepEpisodeDao, {{.sweepEpisodeId = 11,
                                          .chapterId = 1,
                                          .showIndex = 1,
                                          .showFastSweep = 3,
                                          .difficulty = EASY,
                                          .dropShowItems = "1001,5,1",
                                          .starCondition = "1,3;;2,30-5-12"},
                                         {.sweepEpisodeId = 12, .chapterId = 1, .showIndex = 2, .difficulty = EASY},
                                         {.sweepEpisodeId = 13, .chapterId = 1, .showIndex = 3, .difficulty = EASY},
                                         {.sweepEpisodeId = 16, .chapterId = 1, .showIndex = 1, .difficulty = HARD},
                                         {.sweepEpisodeId = 21, .chapterId = 2, .showIndex = 1, .difficulty = EASY}});
    GivenRows(tableRaidSailLogChapterDao, {{.sailLogChapterId = 5, .heroId = 12}});
    // Condition 7 has no row and the trailing semicolon adds an empty part, so episode 4 is left
    // with one description.
    GivenRows(tableRaidSailLogEpisodeDao, {{.sailLogEpisodeId = 4, .sailLogChapterId = 5, .starCondition = "1,2;7,1;"},
                                           {.sailLogEpisodeId = 9, .sailLogChapterId = 5}});
    // The columns are the reward's id, the stars it needs and the difficulty it belongs to.
    GivenRows(tableRaidSweepStarRewardsDao, {{1, 5, EASY}, {2, 10, EASY}, {3, 20, EASY}, {4, 5, HARD}});
    // The player's id becomes the start of the preference keys checked below, such as 70Sweep11.
    GivenPlayer({.playerId = 70});
  }
  // A pushed message is handled during a frame, so results are read only after one has run.
  void Push(const Message& message) {
    server.Push(message);
    Frames(1);
  }
  // Episode 11 is finished with its three stars, 12 and 16 are open, and 13 goes unmentioned and
  // so stays closed.
  const msg::SCGetRaidInfo progress{
      .infos = {msg::Episode{.sweepEpisodeId = 11, .finishList = {1, 1, 1}, .state = FINISHED},
                msg::Episode{.sweepEpisodeId = 12, .state = OPENED},
                msg::Episode{.sweepEpisodeId = 16, .state = OPENED}},
      .curTimes = 4,
      .totalTimes = 10,
      .buyCount = 2};
};

TEST_F(ChaptersTest, SectionsOpenAsTheServerSaysAndAllChaptersShareTheCounts) {
  const auto chapter = Role().GetChapter(1);
  EXPECT_EQ(chapter->GetChapterBg(), "a");
  EXPECT_FALSE(Role().GetNearstSection(EASY));
  EXPECT_FALSE(chapter->GetSweepSectionData(EASY, 0)->IsCanSweep());

  auto reply = progress;
  // The unknown episode is put first, so the checks below also show that the entries after it are
  // still handled.
  reply.infos.insert(reply.infos.begin(), msg::Episode{.sweepEpisodeId = 99});
  ExpectError("RaidEpisode : episodeId 99 Not Exist");
  Push(reply);
  // Goes in as the wanted difficulty and comes back as the one chosen. Episode 16, the first of
  // HARD, is open, so the call returns 1 and changes EASY to HARD.
  auto difficulty = EASY;
  EXPECT_EQ(chapter->GetOpenSweepSection(difficulty), 1);
  EXPECT_EQ(difficulty, HARD);
  EXPECT_EQ(Role().GetNearstSection(EASY)->sweepEpisodeId, 12);
  // Episodes 11 and 12 count and 13 does not, which makes 2 for EASY; episode 16 brings the total
  // to 3.
  EXPECT_EQ(chapter->GetChapterSectionCount(EASY), 2);
  EXPECT_EQ(chapter->GetChapterSectionCount(), 3);
  EXPECT_TRUE(chapter->GetSweepSectionData(EASY, 0)->IsCanSweep());

  // The -1 leaves a count as it was: the current one goes from 4 to 3, while 10 and 2 remain.
  // Chapter 2 was not in the reply and shows the same numbers.
  Role().SetChallangeTimes(3, -1);
  const auto unmentioned = Role().GetChapter(2);
  EXPECT_EQ(std::tuple(unmentioned->curTimes, unmentioned->maxFightTimes, unmentioned->buyTimes), std::tuple(3, 10, 2));
}

TEST_F(ChaptersTest, AnOpeningAndAFirstVictoryAreCelebratedOnce) {
  const auto chapter = Role().GetChapter(1);
  // The second round sends the same report after the flags were cleared, and nothing is celebrated
  // again because the preferences still hold the keys checked below.
  for (const bool isFirst : {true, false}) {
    // Names the episode just fought and has to be set before the report arrives.
    Role().passEpisodeId = 11;
    Push(progress);
    EXPECT_EQ(chapter->isFirstPassChapter, isFirst);
    EXPECT_EQ(Role().needPlayEffectChapterId, isFirst ? 1 : -1);
    EXPECT_EQ(chapter->GetChapterSweepSection(11)->isPassSection, isFirst);
    Push(progress);
    EXPECT_EQ(chapter->isFirstPassChapter, isFirst) << "it waits until the page has shown it";
    // Clears the flags as the page does once it has shown the effects. Until then a further report
    // must not drop them.
    Role().needPlayEffectChapterId = -1;
    chapter->isFirstPassChapter = chapter->GetChapterSweepSection(11)->isPassSection = false;
  }
  EXPECT_EQ(ThePreferences().Text("70SweepCHARDModel1"), "1");
  EXPECT_EQ(ThePreferences().Text("70Sweep11"), "1");
  int next = 0;
  EXPECT_TRUE(chapter->TryGetDiffSectionNotPass(EASY, next));
  // Episode 11 is finished, so the first EASY section not passed is 12, whose showIndex is 2.
  EXPECT_EQ(next, 2);
}

TEST_F(ChaptersTest, FestivalDropsAreMarkedWithoutChangingTheFestivalsOwn) {
  auto& festival = Data<FestivalDropData>();
  festival.state = true;
  festival.dropData[FestivalDropType::SOLOSWEEP] = {msg::ItemBase{.id = 8, .num = 6}};
  const auto section = Role().GetChapter(1)->GetChapterSweepSection(11);
  int start = 0;
  // Called twice so that a festival item added to a stored list would show up as a third entry.
  section->GetChapterSweepSectionShowRewardItems(start);
  // The episode's own drop keeps its number 1 and comes first. The festival's item follows with -2
  // as a mark in place of its 6, and start gives its index. The mark is put on a copy, so the
  // festival's own item must still say 6.
  EXPECT_EQ(Each(section->GetChapterSweepSectionShowRewardItems(start), &msg::ItemBase::num), (std::vector{1, -2}));
  EXPECT_EQ(start, 1);
  EXPECT_EQ(festival.GetDropItem(FestivalDropType::SOLOSWEEP)[0]->num, 6);
}

TEST_F(ChaptersTest, StarsAreDescribedAndNewOnesFound) {
  // A copy, so the reports below do not change the section itself.
  auto stars = Role().GetChapter(1)->GetChapterSweepSection(11)->starConditions.raidContion;
  EXPECT_EQ(stars.finishedList, (std::vector{0, 0, 0}));
  EXPECT_EQ(stars.GetDescString(0), "Win in 3 rounds");
  // Of the parameters 30, 5 and 12 the text uses the first as the level and the third as a hero
  // id, shown by that hero's name.
  EXPECT_EQ(stars.GetDescString(1), "Ivy at level 30");
  EXPECT_EQ(stars.GetDescString(2), "");

  const struct {
    std::vector<int> now, before;
    std::array<bool, 3> fresh;
    // A star is fresh when it is in now but not in before: with 1, 1, 1 after 1, 0, 0 these are
    // the second and third. A fourth entry raises the count to 4 but has no place among the three
    // fresh flags.
    int count;
  } reports[] = {
      {{1, 0, 1}, {}, {true, false, true}, 2},
      {{1, 1, 1}, {1, 0, 0}, {false, true, true}, 3},
      {{1, 1, 1, 1}, {0}, {true, true, true}, 4},
      {{1}, {}, {true, false, false}, 1},
  };
  for (const auto& report : reports) {
    stars.InitInstData(report.now, report.before);
    // An empty list must change nothing, so the values checked below are still those of the report
    // before it.
    stars.InitInstData({});
    EXPECT_EQ(stars.starFirst, report.fresh);
    EXPECT_EQ(stars.FinishCount(), report.count);
    EXPECT_EQ(stars.isFirstPass, report.before.empty());
    EXPECT_EQ(stars.isFirst3Start, report.count == 4);
  }
}

TEST_F(ChaptersTest, ABiographyShowsItsOpeningOnce) {
  const auto chapter = Role().GetRaidSailLogChapterData(5);
  EXPECT_EQ(chapter->GetSailLogEpisodeData(4)->GetConditionDesc().size(), 1u);
  const auto told = [&](int isOpen, int secondState) {
    // Cleared before each report, so that a true can only come from the report that follows.
    chapter->SetNeedShowedEffect(false);
    Push(msg::SCSailLogChapterInfo{{msg::SailLogChaterInfo{
        .chapterId = 5,
        .isOpen = isOpen,
        .sailLogEpisodeInfos = {msg::SailLogEpisodeInfo{.episodeId = 4, .openState = 2},
                                msg::SailLogEpisodeInfo{.episodeId = 9, .openState = secondState}},
        .heroId = 12}}});
    return chapter->GetNeedShowedEffect();
  };
  // An isOpen of 2 opens the chapter without an effect, while 1 asks for the effect.
  EXPECT_FALSE(told(2, 0));
  EXPECT_TRUE(chapter->isOpen);
  EXPECT_TRUE(told(1, 0));
  // Episode 4 at state 2 does not count as the current one; once 9 has state 2 as well, 9 is
  // returned.
  EXPECT_EQ(Role().GetCurOpenEpisodeId(5), 0);
  EXPECT_FALSE(told(1, 2));
  EXPECT_EQ(Role().GetCurOpenEpisodeId(5), 9);
  EXPECT_EQ(DataSave::Instance().GetValue("825", ""), "Played");

  // Condition 13 comes without the comma and its parameter. That is reported with the episode's
  // id, yet the first star keeps its text. A new SailLogEpisodeData is made so that the changed
  // row is read.
  GivenRows(tableRaidSailLogEpisodeDao, {{.sailLogEpisodeId = 4, .starCondition = "1,2;13"}});
  ExpectError("TableRaidSailLogEpisode ID:4 starCondition:1,2;13 Check Data.");
  EXPECT_EQ(SailLogEpisodeData(4).GetFullDescString(0), "Win in 2 rounds");
}

TEST_F(ChaptersTest, TheRewardForStarsIsTheOneToTakeElseTheNextElseTheLast) {
  const struct {
    std::vector<int> received;
    int stars, shown;
    bool canTake;
    std::vector<int> order;
  } steps[] = {
      {{}, 4, 1, false, {1, 2, 3}},
      {{1, 77}, 12, 2, true, {2, 3, 1}},
      {{2}, 12, 3, false, {3, 1, 2}},
      {{3}, 20, 3, false, {1, 2, 3}},
  };
  // Received ids add up over the steps: the third sends just 2, yet 1 still counts as taken and 3
  // is shown. With 12 stars reward 2, which needs 10, can be taken. Taken rewards move behind the
  // open ones, the unknown 77 has no effect, and once all three are taken the last stays on show.
  for (const auto& step : steps) {
    Push(msg::SCSweepRaidStartRewardInfo{.getRewardIds = step.received, .normalTotalStars = step.stars});
    RoleChapters::StarReward reward;
    EXPECT_EQ(Role().TryGetReward(reward, false), step.canTake);
    EXPECT_EQ(reward->id, step.shown);
    EXPECT_EQ(Each(Role().GetInfo(false), &StarRewardInfo::id), step.order);
  }
  // The stars pushed above are the normal ones, so the HARD reward still stands at 0 of 5, with
  // the number in colour because it falls short.
  EXPECT_EQ(Role().GetInfo(true)[0]->GetNeedString(), "<color=#d85252>0</color>/5");
}
