#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/challenges.h"
#include "tables/ItemStrings.h"
#include "tables/TableUltimateChapter.h"
#include "tables/TableUltimateEntry.h"
#include "tables/TableUltimateScoreReward.h"

namespace sample::ultimate_challenge {
constexpr int triesADay = 3, league = 1, powerALevel = 1200;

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

static void Settle(GameServer& server, Season& season, const msg::CSUltimateChallenge& asked, const Referee& fight) {
  const auto rows = tableUltimateChapterDao.GetByOneIndex(asked.chapter);
  const auto* row = Find(rows, &TableUltimateChapter::difficulty, int{asked.difficulty});
  if (!row || fight.Winner() != 0) return server.Push(msg::SCUltimateFightResult{.chapter = asked.chapter, .isWin = 1});
  msg::SCUltimateFightResult result{.integral = row->baseIntegral, .chapter = asked.chapter, .roundNum = fight.Round()};
  for (const int id : asked.fixedEntry) {
    result.reachEntry.push_back(msg::UltimateEntry{id, 100 * row->coefficient});
    result.entrySumScore = result.entrySumScore + 100 * row->coefficient;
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

static SampleReplies entry{[](GameServer& server) {
  auto& season = server.Keep(Past(server, Season{.best = {{1, 1300}}}), ForHours(60));
  server.EachDay([&] { season.tries.clear(); });
  server.Answer([&](const msg::CSUltimateActivityInfo& asked) {
    return msg::SCUltimateActivityInfo{.chapter = asked.chapter,
                                       .lastEnterNum = triesADay - season.tries[asked.chapter],
                                       .totalEnterNum = triesADay,
                                       .chapterScore = season.best[asked.chapter],
                                       .totalScore = season.Total(),
                                       .settleTime = server.EndOf(season),
                                       .myRank = 7,
                                       .rankId = league,
                                       .isOpen = 1,
                                       .rewardStates = season.Rewards()};
  });
  server.Answer([&](const msg::CSUltimateReceiveReward&) {
    Things due;
    for (const auto& state : season.Rewards()) {
      if (state->state != 2) continue;
      season.claimed.push_back(state->rewardId);
      const auto things =
          CommonMethod::ParseItemBase(Needed(tableUltimateScoreRewardDao.GetById(state->rewardId)).itemReward);
      due.insert(due.end(), things.begin(), things.end());
    }
    return msg::SCUltimateReceiveReward{season.Rewards(), PlayerOf(server).Give(due)};
  });
  server.Answer([&](const msg::CSUltimateChallenge& asked) {
    int& tries = season.tries[asked.chapter];
    if (tries >= triesADay) throw Refusal{"You have tried often enough today."};
    const auto rows = tableUltimateChapterDao.GetByOneIndex(asked.chapter);
    const auto* row = Find(rows, &TableUltimateChapter::difficulty, int{asked.difficulty});
    if (!row || !asked.formation) throw Refusal{"Nobody is there to fight"};
    const Side own = SideOf(server, asked.formation->formationItems);
    ++tries;
    StartFight(server, {.foes = Beast(FoeNamed(row->chapterTitle), row->recommendFight / powerALevel),
                        .ended = [&, asked](const Referee& fight) { Settle(server, season, asked, fight); },
                        .own = own,
                        .roomType = msg::RoomType::UltimateChallenge});
    return msg::SCUltimateChallenge{};
  });
  server.Answer([&](const msg::CSUltimateRankInfo&) {
    constexpr int players = 12, ownPlace = 7;
    msg::SCUltimateRankInfo ranking{.myRank = ownPlace, .rankId = 1};
    for (int place = 1; place <= players; ++place) {
      const auto player = place == ownPlace ? PlayerOf(server).Display() : Other(place);
      ranking.players.push_back(msg::UltimateRankPlayer{.information = player, .score = 4200 - place * 270});
    }
    ranking.mine = ranking.players[ownPlace - 1];
    return ranking;
  });
}};
}
