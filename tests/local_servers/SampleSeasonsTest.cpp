/*
 * Moves the server's clock and checks what the sample player is told afterwards about ladders,
 * chapters, events, vouchers and mail. The usual path is to ask, let hours pass, ask again and
 * compare; small lambdas repeat the question, so each call brings a new answer. Where a situation
 * would take long to reach by play, a test writes it into the server's shared state first. Several
 * tests need no passing of time and check rules of rank, membership or reward alone.
 */
#include <gmock/gmock.h>

#include "base/Date.h"
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/AutoChessSearch.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Ladders.h"
#include "local_servers/state/Memberships.h"
#include "protocol/activity.h"
#include "protocol/auto_chess.h"
#include "protocol/battle.h"
#include "protocol/boss.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/ladder_war.h"
#include "protocol/mail.h"
#include "protocol/open_server.h"
#include "protocol/raid.h"
#include "protocol/recharge.h"
#include "protocol/scene.h"
#include "protocol/titles.h"
#include "protocol/war_chess.h"
#include "protocol/year_activity.h"
#include "SampleTest.h"

// Days and seasons come and go, and the player stands where they have come to.
namespace {
using testing::Contains;

struct SampleSeasons : SampleTest {
  // Asks for the list anew at each call, so letters that came since the last one are included.
  std::vector<std::string> Letters() {
    std::vector<std::string> titles;
    for (const auto& mail : Told(msg::CSGetMailList{})->mails) titles.push_back(mail->title);
    return titles;
  }
};
}

TEST_F(SampleSeasons, WhoeverHasMoreStandsHigher) {
  const auto placeWith = [&](int points) {
    // The four others have 10, 20, 30 and 40 points. With 35 only the 40 stands higher, which
    // gives place 2. A tie goes to the player: 40 is still first, and 10 comes fourth, behind 20,
    // 30 and 40.
    return sample::Ranking(server, points, 4, [](int which) { return 10 * (which + 1); }).Own().place;
  };
  for (const auto& [points, place] : {std::pair(50, 1), {40, 1}, {35, 2}, {10, 4}, {5, 5}})
    EXPECT_EQ(placeWith(points), place) << points;
}

TEST_F(SampleSeasons, TheLadderPaysAndBeginsAnew) {
  constexpr int ladder = 1, second = 1505;
  SampleReplies::Serve(server, 1002, "Nell", true);
  auto& own = server.Shared<sample::LadderStandings>().In(ladder);
  // Replaces the whole standing; fields that are not named here fall back to their defaults.
  own = {.integral = second, .weekFightCount = 6, .seasonFightCount = 12};
  const auto before = Told(msg::CSPlayerIntegralArena{ladder});
  EXPECT_EQ(before->playerInfo->rank, 2);
  PassHours(1);
  // The end of a season is a fixed moment. If it were counted from the present, it would have
  // moved by an hour.
  EXPECT_EQ(Told(msg::CSPlayerIntegralArena{ladder})->seasonEndTime, before->seasonEndTime);
  // Three weeks lead past the end of the week and of the season, but into the next season only, so
  // the number grows by exactly one.
  PassHours(21 * 24);
  const auto after = Told(msg::CSPlayerIntegralArena{ladder});
  EXPECT_EQ(after->season, before->season + 1);
  EXPECT_LT(after->playerInfo->integral, second);
  EXPECT_EQ(after->playerInfo->weekFightCount, 0);
  EXPECT_THAT(Letters(), testing::IsSupersetOf({"A week on the ladder", "The season on the ladder"}));
  // The new season has lowered the player's points, yet the list of the last one must still show
  // the 1505 they ended with.
  const auto last = Told(msg::CSGetRankData{msg::RankType::INTEGRAL_NOLIMIT_LAST});
  EXPECT_EQ(last->myRankInfo->values[0], second);
}

// It had five days once, and its last gift the number of the sixth.
TEST_F(SampleSeasons, AGiftOfAnOlderEventIsNoDayOfTheNewOne) {
  auto& activities = server.Shared<sample::Activities>();
  auto& detail = activities.DetailOf(msg::ActivityType::ContinuousPay);
  // The pointer is kept in a variable of its own, because the list it comes from is replaced
  // below.
  const auto last = detail.awards.back();
  last->id = 6;
  last->state = msg::ActivityAwardGetState::GOT;
  detail.awards = {last};
  // DetailOf is called again on purpose: the stale award is put right during that call, and the
  // gift with number 6 must then be a day that is not open yet, although it was marked as GOT.
  const auto& days = activities.DetailOf(msg::ActivityType::ContinuousPay).awards;
  EXPECT_EQ(Find(days, &msg::ActivityAward::id, 6)->state, msg::ActivityAwardGetState::NOT_OPEN);
}

TEST_F(SampleSeasons, BooksAndChaptersOpenWithTheDays) {
  constexpr int sefa = 112003, episode = 11200311, lastChapter = 8;
  // Fights of this one episode as the server counts them. The number is copied out, as the answer
  // it stands in ends with the call.
  const auto fights = [&] {
    const auto book = Told(msg::CSSailLogChapterInfo{sefa});
    return int{Find(book->infos[0]->sailLogEpisodeInfos, &msg::SailLogEpisodeInfo::episodeId, episode)->fightCount};
  };
  const auto daysLeft = [&] {
    return int{Told(msg::CSGetTimeLimitAdventureInfo{})->chapterBreifs[lastChapter]->openNeedDay};
  };
  Told(msg::CSSaillogFastFight{episode});
  EXPECT_EQ(fights(), 1);
  EXPECT_EQ(daysLeft(), 2);
  // Two days are just what the chapter still needed, and they also clear the count of fights.
  PassHours(48);
  EXPECT_EQ(fights(), 0);
  EXPECT_EQ(daysLeft(), 0);
}

TEST_F(SampleSeasons, TheLastChapterOfTheJubileeOpensInTime) {
  constexpr int firstStage = 301;
  // Here openTime is a number of days: 3 at first, and 0 after 72 hours. The fight is tried on
  // both sides of that, so the number and the lock must agree.
  const auto daysLeft = [&] { return int{Told(msg::CSYearGetMainInfo{})->chapterInfo[2]->openTime}; };
  EXPECT_EQ(daysLeft(), 3);
  EXPECT_FALSE(Told(msg::CSYearNorMalFight{firstStage}));
  PassHours(72);
  EXPECT_EQ(daysLeft(), 0);
  EXPECT_TRUE(Told(msg::CSYearNorMalFight{firstStage}));
}

TEST_F(SampleSeasons, EachDayOfTheJubileeHasItsSweepsAndResets) {
  constexpr int swept = 101;
  // Notes sweep and reset in turn, three times each. A reset makes the stage free for the next
  // sweep, so three sweeps succeed with two resets between them, and the third reset is refused.
  const auto all = [&] {
    std::vector<bool> done;
    for (int time = 0; time < 3; ++time) {
      done.push_back(bool(Told(msg::CSYearNorMalFight{swept})));
      done.push_back(bool(Told(msg::CSYearResetStage{swept})));
    }
    return done;
  };
  const std::vector today{true, true, true, true, true, false};
  EXPECT_EQ(all(), today);
  PassHours(24);
  EXPECT_EQ(all(), today);
}

TEST_F(SampleSeasons, WhatHasEndedIsNotThePlayersAnyMore) {
  constexpr int thatEnds = 1;
  const auto vouchers = [&] { return Told(msg::CSGetDiscountTicketList{})->discountTicketList.size(); };
  const auto bubbles = Told(msg::CSMedalInfo{msg::MedalType::MEDAL_CHAT})->info;
  ASSERT_TRUE(Told(msg::CSUseMedal{bubbles->medalType, bubbles->details.at(thatEnds)->id, true}));
  // A reference into the server's state, so it shows the later change without another question.
  const int& worn = server.Shared<sample::Figure>().medalChatId;
  EXPECT_EQ(worn, bubbles->details[thatEnds]->id);
  EXPECT_EQ(vouchers(), 2u);
  PassHours(51);
  // Nothing else is asked between the jump of the clock and the look at worn, so this gives the
  // server a request to handle first.
  Told(msg::CSHeartBeat{});
  EXPECT_EQ(worn, 0);
  EXPECT_EQ(vouchers(), 1u);
}

TEST_F(SampleSeasons, GiftsOfFriendlyIslandsHelpInTheFightsOfTheirChapter) {
  constexpr int chapter = 200, island = 204, health = 3;
  const auto healthIn = [&](int stage) {
    Told(msg::CSYearNorMalFight{chapter + stage});
    // Read while the fight is on, before the skip ends it. The first unit is compared each time,
    // so the stages differ but the fighter's place does not.
    const double most = server.Shared<sample::Fights>().referee->Units().front().hero.maxHp;
    Tell(msg::CSFightSkipRequest{});
    Frames(2);
    return most;
  };
  const double before = healthIn(1);
  // Together with the first fight these make three, the number the task below must show. The gift
  // is chosen only after that.
  healthIn(2);
  healthIn(3);
  EXPECT_EQ(Told(msg::CSYearTaskInfo{})->yearTaskInfos[1]->currNum, 3) << "any chapter counts as a whole one";
  Told(msg::CSYearChooseBuff{island, health});
  // The gift adds 15 percent: 1000 would become 1150. The tolerance of 1 leaves room for rounding.
  EXPECT_NEAR(healthIn(5), before * 1.15, 1);
}

TEST_F(SampleSeasons, TheChessClubKeepsItsPromises) {
  constexpr int clubBoard = 4, podium = 3;
  EXPECT_FALSE(Told(msg::CSAutoChessUseMap{clubBoard}));
  server.Shared<sample::Memberships>().Extend(msg::MonthCardType::AUTOCHESS, 30);
  EXPECT_TRUE(Told(msg::CSAutoChessUseMap{clubBoard}));
  EXPECT_TRUE(Told(msg::CSGetAutoChessWeeklyTaskList{})->hasMonthCard);
  // Members get one and a half times the reward: 60 and another 30 make 90.
  EXPECT_EQ(Told(msg::CSGetAutoChessTaskReward{podium})->rewards[0]->num, 90) << "half more than for others";
}

TEST_F(SampleSeasons, APackageOfCrewChessBringsWhoeverIsInItOnceItIsOn) {
  constexpr int nightSky = 2, pip = 113004, legends = 5, unknownHero = 114001;
  // Held by reference, so the same question follows the packages as they are put to use.
  const auto& comes = server.Shared<sample::AutoChessSearch>().isAtTheTable;
  EXPECT_FALSE(comes(pip));
  EXPECT_TRUE(Told(msg::CSAutoChessUsePacket{nightSky})) << "of those one has, it needn't be bought";
  EXPECT_TRUE(comes(pip));
  EXPECT_FALSE(Told(msg::CSAutoChessUsePacket{legends}));
  Told(msg::CSAutoChessBuyPacket{legends});
  Told(msg::CSAutoChessUsePacket{legends});
  EXPECT_TRUE(comes(unknownHero));
}

TEST_F(SampleSeasons, SparringGroundsOpenByTurns) {
  const auto open = [&] {
    std::vector<bool> grounds;
    for (const auto& ground : Told(msg::CSWarChessInfo{})->trainInfos) grounds.push_back(ground->isToday != 0);
    return grounds;
  };
  auto grounds = open();
  PassHours(24);
  // Turns each flag round: a ground that was open must be closed the next day, and a closed one
  // open.
  grounds.flip();
  EXPECT_EQ(open(), grounds);
}

// The last one is too strong for the sample player.
TEST_F(SampleSeasons, EachCaptainIsHuntedInTheirHours) {
  // The start of the next day, from which the hours below are counted. Both zones use the same
  // one, so the clock goes back when the second zone begins.
  const int64_t midnight = (Date::FromUnix(sample::Now()).Midnight() + TimeSpan(TimeSpan::PerDay)).Unix();
  for (const int zone : {0, 7}) {
    for (const auto& [hour, captain] : {std::pair(9.0, 1), {12.75, 2}, {18.5, 3}, {22.25, 1}}) {
      // The hours are local, so the zone is subtracted: 12.75 in zone 7 is 5.75 hours after
      // midnight, or 20,700,000 milliseconds. The second argument is the zone in seconds.
      TheClock().Drive(midnight + static_cast<int64_t>((hour - zone) * 3'600'000), zone * 3600);
      EXPECT_EQ(Told(msg::CSBountyHuntBossList{})->openBossId, captain) << hour << " in zone " << zone;
    }
  }
}

TEST_F(SampleSeasons, WhoeverHurtTheBeastIsPaidForTheirPlace) {
  Told(msg::CSTeamBossStartFight{});
  PassHours(24);
  EXPECT_THAT(Letters(), Contains("The hunt for the beast"));
}

TEST_F(SampleSeasons, TheOtherMatchOfTheLadderWarIsDecided) {
  constexpr int otherMatch = 402;
  // The third bout, fetched anew each time, since an answer received earlier would not show the
  // new state.
  const auto lastBout = [&] { return Told(msg::CSOnceLadderCompetitionData{otherMatch})->competitionDatas[2]; };
  EXPECT_EQ(lastBout()->state, msg::CompetitionState::PREPARE);
  PassHours(3);
  EXPECT_EQ(lastBout()->state, msg::CompetitionState::FINISH);
  EXPECT_GT(lastBout()->winPlayerId, 0);
}

TEST_F(SampleSeasons, ADayOfTheCarnivalIsMarkedWhileSomethingWaits) {
  constexpr int reachLevelTwenty = 1001, fightInTheArena = 2001;
  const auto isMarked = [&] { return Told(msg::CSEnterOpenCelebration{})->redPoints[0]->state == 1; };
  EXPECT_TRUE(isMarked()) << "the first day's gift is claimed, but tasks are not";
  // Both rewards must be fetched before the mark goes out; it stands for the whole day, not for
  // one task.
  Told(msg::CSGetOpenCelebrationTaskReward{.TaskId = reachLevelTwenty});
  Told(msg::CSGetOpenCelebrationTaskReward{.TaskId = fightInTheArena});
  EXPECT_FALSE(isMarked());
}
