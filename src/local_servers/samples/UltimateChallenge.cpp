#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Rows.h"
#include "protocol/challenges.h"
#include "tables/ItemStrings.h"
#include "tables/TableUltimateChapter.h"
#include "tables/TableUltimateEntry.h"
#include "tables/TableUltimateRankReward.h"
#include "tables/TableUltimateScoreReward.h"

namespace sample::ultimate_challenge {
constexpr int triesADay = 3, league = 1;

struct Season {
  std::map<int, int> best{}, tries{};  // by chapter
  std::vector<int> claimed{};

  int Total() const {
    int sum = 0;
    for (const auto& [chapter, score] : best) sum += score;
    return sum;
  }
  std::vector<msg::Ref<msg::UltimateRewardState>> Rewards() const {
    enum { NotYet = 1, Due, Taken };
    std::vector<msg::Ref<msg::UltimateRewardState>> states;
    for (const auto* row : tableUltimateScoreRewardDao) {
      const bool isTaken = std::ranges::count(claimed, row->id) > 0;
      states.push_back(msg::UltimateRewardState{row->id, isTaken ? Taken : Total() >= row->needScore ? Due : NotYet});
    }
    return states;
  }
};

static Ranking Best(GameServer& server, const Season& season) {
  return {server, season.Total(), 11, [](int which) { return 9000 / (which + 1); }};
}

// What the entries of the table do to the fight.
struct Handicap {
  int entry;
  double toughness = 1, anger = 0;
  int levels = 0, guards = 0, ashore = 0;
};
constexpr Handicap handicaps[] = {{.entry = 1, .toughness = 2},    {.entry = 2, .guards = 1},
                                  {.entry = 3, .levels = 5},       {.entry = 11, .anger = 100},
                                  {.entry = 12, .levels = 4},      {.entry = 13, .ashore = 1},
                                  {.entry = 14, .toughness = 1.5}, {.entry = 15, .guards = 2}};

static void Hinder(FightPlan& plan, const std::vector<int>& entries) {
  auto& foes = plan.foes.waves[0];
  auto& own = plan.own->waves[0];
  Fighter boss = foes[0];
  const auto neighbours = Band(boss.heroId, boss.level).waves[0];
  for (const int entry : entries) {
    const auto* handicap = Find(handicaps, &Handicap::entry, entry);
    if (!handicap) continue;
    boss.toughness *= handicap->toughness;
    boss.anger += handicap->anger;
    boss.level += handicap->levels;
    for (int i = 0; i < handicap->guards; ++i) foes.push_back(neighbours[1 + i]);
    own.resize(std::max<size_t>(own.size() - handicap->ashore, 1));
  }
  foes[0] = boss;
}

static const TableUltimateChapter& RowOf(const msg::CSUltimateChallenge& asked) {
  const auto rows = tableUltimateChapterDao.GetByOneIndex(asked.chapter);
  const auto* row = Find(rows, &TableUltimateChapter::difficulty, int{asked.difficulty});
  if (!row || !asked.formation) throw Refusal{"Nobody is there to fight"};
  return *row;
}

static void Settle(GameServer& server, Season& season, const msg::CSUltimateChallenge& asked, const Referee& fight) {
  if (fight.Winner() != 0) return server.Push(msg::SCUltimateFightResult{.chapter = asked.chapter, .isWin = 1});
  const auto& row = RowOf(asked);
  msg::SCUltimateFightResult result{.integral = row.baseIntegral, .chapter = asked.chapter, .roundNum = fight.Round()};
  for (const int id : asked.fixedEntry) {
    result.reachEntry.push_back(msg::UltimateEntry{id, 100 * row.coefficient});
    result.entrySumScore = result.entrySumScore + 100 * row.coefficient;
  }
  for (const int id : asked.challengeEntrys) {
    const auto* added = tableUltimateEntryDao.GetById(id);
    if (added) result.entrySumScore = result.entrySumScore + static_cast<int>(added->integral);
  }
  result.integral = result.integral + result.entrySumScore;
  int& best = season.best[asked.chapter];
  if (best == 0) result.firstWinItemBases = PlayerOf(server).Give(Rewards(asked.chapter, 2));
  result.itemBases = PlayerOf(server).Give(Rewards(asked.chapter + 3, 3));
  result.isNew = result.integral > best;
  result.highIntegral = best = std::max<int>(best, result.integral);
  server.Push(result);
}

static void Fight(GameServer& server, Season& season, const msg::CSUltimateChallenge& asked) {
  const auto& row = RowOf(asked);
  TimesADay(server, season.tries[asked.chapter], triesADay).Use();
  FightPlan plan{.foes = Beast(FoeNamed(row.chapterTitle), LevelOfCrew(row.recommendFight)),
                 .ended = [&, asked](const Referee& fight) { Settle(server, season, asked, fight); },
                 .own = SideOf(server, asked.formation->formationItems),
                 .roomType = msg::RoomType::UltimateChallenge};
  plan.foes.waves[0][0].toughness = 6;  // before what makes it harder
  Hinder(plan, asked.fixedEntry);
  Hinder(plan, asked.challengeEntrys);
  StartFight(server, std::move(plan));
}

static void EndSeason(GameServer& server, const Season& season) {
  using Reward = TableUltimateRankReward;
  const int place = Best(server, season).Own().place;
  const auto rows = All(tableUltimateRankRewardDao, &Reward::rankId, season.Total() > 0 ? league : 0);
  for (const Reward* row : RowsFor(place, rows, &Reward::rankBefore, &Reward::rankAfter))
    SendPrize(server, "The ultimate challenge", place, row->itemReward);
}

static Things Claim(Season& season) {
  Things due;
  for (const auto& state : season.Rewards()) {
    if (state->state != 2) continue;
    season.claimed.push_back(state->rewardId);
    std::ranges::copy(
        CommonMethod::ParseItemBase(Needed(tableUltimateScoreRewardDao.GetById(state->rewardId)).itemReward),
        std::back_inserter(due));
  }
  return due;
}

static SampleReplies entry{[](GameServer& server) {
  auto& season = server.Keep(Past(server, Season{.best = {{1, 1300}}}), ForHours(60));
  server.EachDay([&] { season.tries.clear(); });
  server.WhenOver(season, [&] {
    EndSeason(server, season);
    SendRest(server, "The ultimate challenge", Claim(season));
  });
  server.Answer([&](const msg::CSUltimateActivityInfo& asked) {
    return msg::SCUltimateActivityInfo{.chapter = asked.chapter,
                                       .lastEnterNum = triesADay - season.tries[asked.chapter],
                                       .totalEnterNum = triesADay,
                                       .chapterScore = season.best[asked.chapter],
                                       .totalScore = season.Total(),
                                       .settleTime = server.EndOf(season),
                                       .myRank = Best(server, season).Own().place,
                                       .rankId = league,
                                       .isOpen = 1,
                                       .rewardStates = season.Rewards()};
  });
  server.Answer([&](const msg::CSUltimateReceiveReward&) {
    const Things due = Claim(season);
    return msg::SCUltimateReceiveReward{season.Rewards(), PlayerOf(server).Give(due)};
  });
  server.Answer([&](const msg::CSUltimateChallenge& asked) {
    Fight(server, season, asked);
    return msg::SCUltimateChallenge{};
  });
  server.Show([&](const msg::CSUltimateRankInfo&) {
    const Ranking best = Best(server, season);
    msg::SCUltimateRankInfo told{.myRank = best.Own().place, .rankId = league};
    for (const auto& [place, player, score] : best.all)
      told.players.push_back(msg::UltimateRankPlayer{.information = player, .score = static_cast<int>(score)});
    told.mine = told.players[best.Own().place - 1];
    return told;
  });
}};
}
