/*
 * Runs the chapter fights: which sections are open, which stars a win earned, how many fights are
 * left today and what a win or a quick sweep pays. The Logbook is the shared state, reached
 * through server.Shared by the request handlers, by the end of a fight and by FinishedChapter. The
 * handler checks a request to fight, FightSection starts it, and the callback given to StartFight
 * books the result once the fight is over and pushes the new chapter list. Whether a section is
 * open follows from the wins in the Logbook, so a win has to be written there before that list is
 * built.
 */
#include "local_servers/state/Copies.h"

#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/Team.h"
#include "protocol/raid.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableRaidSweepEpisode.h"
#include "tables/TableRaidSweepStarRewards.h"

namespace sample::copies {
constexpr int fightsADay = 10, ticket = 214041, secondWind = 214042;

struct Logbook {
  using Stars = std::vector<int>;
  // Section id to its star marks, 1 for a star earned and 0 for one missed. The mere presence of
  // an id means the section is won, whatever its marks, so reading with operator[] would win
  // sections by accident.
  std::map<int, Stars> won;
  std::vector<int> claimed{};
  // Fights used up today. A lost fight does not raise it.
  int fought;
  Attempts* attempts;

  explicit Logbook(GameServer& server)
      : won(Past(server, std::map<int, Stars>{{101, {1, 1, 1}},
                                              {102, {1, 0, 1}},
                                              {103, {1, 1, 1}},
                                              {201, {1, 1, 1}},
                                              {202, {1, 1, 0}},
                                              {203, {1, 1, 1}},
                                              {301, {1, 1, 1}},
                                              {302, {1, 1, 1}},
                                              {303, {1, 0, 0}},
                                              {151, {1, 1, 0}}})),
        fought(Past(server, 2)),
        attempts(&server.Shared<Attempts>()) {}
  auto Saved() { return std::tie(won, claimed, fought); }
  // Added attempts come on top of the daily ten: with 2 fought and 1 added, 10 - 2 + 1 leaves 9.
  int FightsLeft() const { return fightsADay - fought + attempts->added[msg::TimesType::SWEEP_RAID_TIMES]; }
};

static const TableRaidSweepEpisode& SectionOf(int id) {
  const auto* row = tableRaidSweepEpisodeDao.GetById(id);
  if (!row) throw Refusal{"There is no such fight."};
  return *row;
}

static Things LootOf(int id) { return CommonMethod::ParseItemBase(SectionOf(id).dropShowItems); }

// An id of 0 in the table asks for nothing, and a row without any ids is open from the start.
static bool IsOpen(const Logbook& log, const TableRaidSweepEpisode& row) {
  return std::ranges::all_of(row.openLimitPreEpisode, [&](int id) { return id == 0 || log.won.contains(id); });
}

static msg::SCGetRaidInfo Chapters(const Logbook& log) {
  using enum msg::EpisodeState;
  msg::SCGetRaidInfo told{.curTimes = log.FightsLeft(), .totalTimes = fightsADay};
  for (const auto* row : tableRaidSweepEpisodeDao) {
    const auto won = log.won.find(row->sweepEpisodeId);
    const bool isWon = won != log.won.end();
    told.infos.push_back(msg::Episode{.sweepEpisodeId = row->sweepEpisodeId,
                                      .finishList = isWon ? won->second : Logbook::Stars{0, 0, 0},
                                      .state = isWon               ? FINISHED
                                               : IsOpen(log, *row) ? OPENED
                                                                   : NOT_OPEN});
    // One won section is enough for its chapter to count here: a first win in chapter 3 gives 3,
    // even with other sections of it still to be fought.
    if (isWon) told.finishedChapterId = std::max<int>(told.finishedChapterId, row->chapterId);
  }
  return told;
}

// Counts the marks equal to 1 over the won sections of one difficulty, so {1, 0, 1} adds 2. An id
// without a table row is given the difficulty -1.
static int StarsOf(const Logbook& log, msg::EpisodeDifficulty difficulty) {
  int count = 0;
  for (const auto& [id, stars] : log.won) {
    if (FieldOr(tableRaidSweepEpisodeDao.GetById(id), &TableRaidSweepEpisode::difficulty, -1) == difficulty)
      count += static_cast<int>(std::ranges::count(stars, 1));
  }
  return count;
}

static msg::SCSweepRaidStartRewardInfo StarRewards(const Logbook& log) {
  return {log.claimed, StarsOf(log, msg::EpisodeDifficulty::EASY), StarsOf(log, msg::EpisodeDifficulty::HARD)};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& log = server.Shared<Logbook>();
  server.EachDay([&] { log.fought = 0; });
  // Hands over a function and not a number, so whoever reads the attempts gets the count of that
  // moment.
  log.attempts->left[msg::DailyActivityModuleType::SOLO_SWEEP_TYPE] = [&] { return log.FightsLeft(); };
  server.TellToday([&] { server.Push(Chapters(log)); });
  server.AtLogin([&] { server.Push(StarRewards(log)); });
  server.Show([&](const msg::CSGetRaidInfo&) { return Chapters(log); });
  server.Show([&](const msg::CSSweepRaidStartRewardInfo&) { return StarRewards(log); });
  server.Answer([&](const msg::CSSweepRaidRequeReward& asked) {
    const auto* row = tableRaidSweepStarRewardsDao.GetById(asked.rewardId);
    // The row is tested first because the last test reads it. Its isHard flag picks the difficulty
    // whose stars are held against needStar; stars of the other one do not help.
    if (!row || std::ranges::count(log.claimed, asked.rewardId) > 0 ||
        StarsOf(log, msg::EpisodeDifficulty(int{row->isHard})) < row->needStar)
      throw Refusal{"That reward is not due."};
    log.claimed.push_back(asked.rewardId);
    me.Give(CommonMethod::ParseItemBase(row->rewards));
    return msg::SCSweepRaidRequeReward{asked.rewardId};
  });

  server.Answer([&](const msg::CSRaidEnterFight& asked) {
    if (!IsOpen(log, SectionOf(asked.sweepEpisode))) throw Refusal{"That fight is not open yet."};
    // With a team the fight may start even at 0 fights left; FightSection then settles it without
    // loot and does not count it.
    if (log.FightsLeft() < 1 && !CurrentTeam(server)) throw Refusal{"No fights are left today."};
    FightSection(server, asked.sweepEpisode);
    return msg::SCRaidEnterFight{};
  });
  server.Answer([&](const msg::CSSweepRaidFastFight& asked) {
    if (!log.won.contains(asked.sweepEpisode) || log.FightsLeft() < 1) throw Refusal{"You cannot sweep that now."};
    me.Take(Item(ticket));
    ++log.fought;
    // Values in braces are worked out from left to right and the fight is already counted, so with
    // 8 left before the sweep the reply says 7.
    return msg::SCSweepRaidFastFight{Sweep(server, LootOf(asked.sweepEpisode)), log.FightsLeft()};
  });

  server.Shared<Shop>().goods[TableConfig::sweepChallengeIndex] = {Money(msg::ItemBaseType::DIAMOND, 20),
                                                                   Item(secondWind)};
}};
}

int sample::FinishedChapter(GameServer& server) {
  return copies::Chapters(server.Shared<copies::Logbook>()).finishedChapterId;
}

// Does not itself test whether the section is open or a fight is left; the CSRaidEnterFight
// handler does that before it calls.
void sample::FightSection(GameServer& server, int sweepEpisodeId) {
  const auto team = CurrentTeam(server);
  const auto ended = [=, &server](const Referee& fight) {
    auto& log = server.Shared<copies::Logbook>();
    // Taken before the win is counted below, so that the last fight of the day still pays.
    const bool pays = log.FightsLeft() > 0;  // a team may always fight on
    msg::RaidSettleInfo settled = Settle(server, fight, pays ? copies::LootOf(sweepEpisodeId) : Things());
    const bool isWon = fight.Winner() == 0;
    if (isWon) {
      server.Shared<Deeds>().Note(Deeds::WinChapterFight);
      settled.finishList = Stars(fight, copies::SectionOf(sweepEpisodeId).starCondition);
      // On a first win this creates the entry, which is what marks the section as won. The old
      // marks go into the message before KeepStars gets hold of them.
      auto& stars = log.won[sweepEpisodeId];
      settled.oldFinishList = stars;
      for (int count = KeepStars(stars, settled.finishList); count > 0; --count)
        PlayerOf(server).Give(CommonMethod::ParseItemBase(TableConfig::sweepRaidStarReward1));
      if (pays) ++log.fought;
      TasksOf(server).Note(msg::TargetType::PASS_ANY_ACTION_TIMES, msg::TaskActionType::ACTION_SWEEP_RAID);
    }
    // Built after the booking, so the message already shows this win, the sections it opens and
    // the fights left.
    const auto told = copies::Chapters(log);
    server.Push(msg::SCRaidFinishFight{.episode = told.infos,
                                       .curTimes = told.curTimes,
                                       .totalTimes = told.totalTimes,
                                       .raidSettleInfo = settled,
                                       .episodeId = isWon ? sweepEpisodeId : 0});
  };
  using enum Waters;
  constexpr Waters ofChapters[] = {PalmShore, AmberSea, WreckersCoast, Deep, WhalersBay, Deep};
  const auto& row = copies::SectionOf(sweepEpisodeId);
  // Chapters count from 1 and the six waters repeat: chapter 3 gets index 2, WreckersCoast, and
  // chapter 7 starts over at PalmShore.
  const auto waters = ofChapters[(row.chapterId - 1) % std::size(ofChapters)];
  // The division drops the remainder: section 101 gives 7 + 5 = 12, section 303 gives 7 + 15 = 22.
  StartFight(server, {.foes = BandOf(waters, row.showIndex, 7 + sweepEpisodeId / 20, 2),
                      .ended = ended,
                      .own = team ? std::optional(SideOf(server, *team)) : std::nullopt,
                      .ground = row.fightSceneId,
                      .roomType = msg::RoomType::Copy_ReSweep});
}
