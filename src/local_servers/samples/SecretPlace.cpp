#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "protocol/ranking.h"
#include "protocol/secret_place.h"
#include "queries/SecretPlaceFightBlo.h"
#include "tables/ItemStrings.h"

namespace sample::secret_place {
struct Period {
  std::vector<msg::SecretPlaceInfo> groups{};
  int best = 0;
  std::set<int> claimed{};
};

static Period Begin(bool isNewcomer) {
  Period period;
  for (const auto* row : tableSecretPlaceFightChpaterGroupDao) {
    const auto champion = Other(row->groupId);
    period.groups.push_back({.groupId = row->groupId,
                             .conditionId = row->conditionId,
                             .highestPlayerId = champion.playerId,
                             .highestPlayerScore = 9000 - row->groupId * 700,
                             .highestPlayerName = champion.nickName});
  }
  if (!period.groups.empty() && !isNewcomer) {
    period.best = 2600;
    period.claimed = {1};
    auto& fought = period.groups.front();
    fought.hasChallenged = 1;
    fought.highestScore = 1800;
    fought.heroIds = {112001, 112003, 113001};
  }
  std::ranges::reverse(period.groups);  // the client turns them round
  return period;
}

static msg::SecretPlaceInfo& GroupOf(Period& period, int groupId) {
  auto* group = Find(period.groups, &msg::SecretPlaceInfo::groupId, groupId);
  if (!group) throw Refusal{"There is no such place"};
  return *group;
}

static Side Keepers(int groupId, int level) { return BandOf(Waters{groupId + 2}, groupId, level, 2); }

// So that everybody can watch them.
static void KeepBestFights(GameServer& server, Period& period) {
  for (auto& group : period.groups) {
    if (group.highestPlayerFightId > 0) continue;
    const int which = group.groupId;
    const auto fight = Recording::OfNewFight(Rivals(which), Keepers(which, 30), 6000 + which);
    fight.Keep(server);
    group.highestPlayerFightId = fight.room.roomUid;
  }
}

static int Score(const Period& period) {
  int score = 0;
  for (const auto& group : period.groups) score += group.highestScore;
  return score;
}

template <class Info>
static Info Tell(const Period& period) {
  constexpr int needed = 50, taking = 64;
  Info info{.rank = std::clamp(60 - Score(period) / 150, 1, 100),
            .todayScore = Score(period),
            .openId = 1,
            .isOpenRankRewardNum = needed,
            .openRankRewardNum = taking,
            .historyMaxScore = std::max(period.best, Score(period))};
  for (const auto& group : period.groups) info.infos.push_back(msg::SecretPlaceInfo(group));
  return info;
}

static Side Crew(Player& me, const msg::CSStartSecretPlaceFight& asked) {
  Side side{me.info.playerId, me.info.nickName, {{}}};
  for (const auto& hero : asked.heroInfos)
    side.waves[0].push_back({.heroId = hero->heroId,
                             .level = me.HeroOf(hero->heroGuid).level,
                             .place = hero->posId,
                             .guid = hero->heroGuid});
  if (side.waves[0].empty()) throw Refusal{"Nobody is there to fight"};
  return side;
}

static void Fight(GameServer& server, Period& period, const msg::CSStartSecretPlaceFight& asked) {
  const auto* chapter = SecretPlaceFightBlo::GetChpater(asked.chapterId);
  if (!chapter) throw Refusal{"There is no such fight"};
  const auto* group = SecretPlaceFightBlo::GetGroupTableById(GroupOf(period, asked.groupId).groupId);
  if (group && PlayerOf(server).info.level < group->openLev) throw Refusal{"That place is not open for you yet."};
  const auto scoreOf = [chapter](const Referee& fight) { return 2000 + chapter->exScore - fight.Round() * 20; };
  const auto goesOn = [&server, scoreOf](const Referee& fight) {
    server.Push(msg::SCUpdateSecretPlaceFightingScore{scoreOf(fight)});
  };
  const auto ended = [&server, &period, asked, scoreOf](const Referee& fight) {
    auto& group = GroupOf(period, asked.groupId);
    const int before = Score(period);
    const int score = scoreOf(fight) / (fight.Winner() == 0 ? 1 : 2);
    group.hasChallenged = 1;
    group.highestScore = std::max<int>(group.highestScore, score);
    for (const auto& hero : asked.heroInfos) {
      if (std::ranges::count(group.heroIds, hero->heroId) == 0) group.heroIds.push_back(hero->heroId);
    }
    server.Push(msg::SCSecretPlaceFightSettle{score, fight.Round(), Score(period), group.highestScore, before});
  };
  StartFight(server, {.foes = Keepers(asked.groupId, 15 + chapter->difficulty * 5),
                      .ended = ended,
                      .goesOn = goesOn,
                      .own = Crew(PlayerOf(server), asked),
                      .roomType = msg::RoomType::SecretPlaceFight});
}

static msg::RankInfo Ranked(const msg::PlayerDisplayInformation& player, int rank, int score) {
  return {.pid = player.playerId,
          .rank = rank,
          .name = player.nickName,
          .playerHead = player.icon,
          .unionName = player.unionName,
          .values = {score}};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& period = server.Keep(Begin(PlayerOf(server).isNewcomer), ForHours(7 * 24));
  for (auto& group : period.groups) group.highestPlayerFightId = 0;  // recordings do not last
  server.Answer([&](const msg::CSGetSecretPlaceFormationFightPower& asked) {
    int64_t power = 0;
    for (const auto& hero : asked.heroInfos) power += me.PowerOf(me.HeroOf(hero->heroGuid));
    return msg::SCGetSecretPlaceFormationFightPower{power};
  });
  server.Answer([&](const msg::CSGetSecretPlaceInfo&) {
    KeepBestFights(server, period);
    auto info = Tell<msg::SCGetSecretPlaceInfo>(period);
    info.settlementTimeStr = "Sunday, 22:00";
    return info;
  });
  server.Answer([&](const msg::CSResetSecretPlaceInfo& asked) {
    auto& group = GroupOf(period, asked.groupId);
    group.hasChallenged = group.highestScore = 0;
    group.heroIds.clear();
    return Tell<msg::SCResetSecretPlaceInfo>(period);
  });
  server.Answer([&](const msg::CSStartSecretPlaceFight& asked) {
    Fight(server, period, asked);
    return msg::SCStartSecretPlaceFight{};
  });
  server.Answer([&](const msg::CSGetSecretPlaceRankInfo&) {
    msg::SCGetSecretPlaceRankInfo ranking{.my = Ranked(me.Display(), 11, Score(period))};
    for (int i = 0; i < 10; ++i) ranking.infos.push_back(Ranked(Other(i), i + 1, 24000 - i * 1700));
    ranking.infos.push_back(ranking.my);
    return ranking;
  });

  server.Answer([&](const msg::CSGetSecretPlaceScoreRewardInfo&) {
    msg::SCGetSecretPlaceScoreRewardInfo rewards;
    for (const auto* row : SecretPlaceFightBlo::GetAllScoreRewards() | std::views::reverse) {
      rewards.rewardInfos.push_back(
          msg::ScoreRewardInfo{.id = row->id,
                               .score = row->score,
                               .canGet = Tell<msg::SCGetSecretPlaceInfo>(period).historyMaxScore >= row->score,
                               .hasGet = period.claimed.contains(row->id),
                               .rewards = CommonMethod::ParseItemBase(row->reward)});
    }
    return rewards;
  });
  server.Answer([&](const msg::CSGetSecretPlaceReward& asked) {
    const auto* row = tableSecretPlaceFightScoreRewardDao.GetById(asked.id);
    if (!row || !period.claimed.insert(asked.id).second) throw Refusal{"There is nothing to claim"};
    return msg::SCGetSecretPlaceReward{me.Give(CommonMethod::ParseItemBase(row->reward))};
  });
}};
}
