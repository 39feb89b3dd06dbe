/*
 * Runs a weekly contest over groups of fights, in which the best score of each group adds up to a
 * total that sets the player's rank and the rewards to claim. Period holds the week's groups, an
 * earlier best and the claimed rewards, and the handlers share that one kept object. Fight starts
 * a battle, pushes the score as it goes on, and writes the result into the group when it ends.
 * Tell builds the overview from the same data, and EndWeek sends the prize for the final place.
 */
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Ranking.h"
#include "protocol/secret_place.h"
#include "queries/SecretPlaceFightBlo.h"
#include "tables/ItemStrings.h"

namespace sample::secret_place {
// best is the highest total known apart from the present groups, so callers compare it with Score
// and take the larger. claimed holds the ids of reward rows.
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
  // A player who is no newcomer finds a week already begun, with 1800 points in the first group,
  // an earlier best of 2600 and reward 1 claimed.
  if (!period.groups.empty() && !isNewcomer) {
    period.best = 2600;
    period.claimed = {1};
    // Means the first group of the table, so this has to come before the reversal.
    auto& fought = period.groups.front();
    fought.hasChallenged = 1;
    fought.highestScore = 1800;
    fought.heroIds = {112001, 112003, 113001};
  }
  std::ranges::reverse(period.groups);  // the client turns them round
  return period;
}

// The reference points into period.groups, whose elements stay in place after Begin. An unknown id
// ends the request here.
static msg::SecretPlaceInfo& GroupOf(Period& period, int groupId) {
  auto* group = Find(period.groups, &msg::SecretPlaceInfo::groupId, groupId);
  if (!group) throw Refusal{"There is no such place"};
  return *group;
}

static Side Keepers(int groupId, int level) { return BandOf(Waters{groupId + 2}, groupId, level, 2); }

// So that everybody can watch them.
static void KeepBestFights(GameServer& server, Period& period) {
  for (auto& group : period.groups) {
    // An id above 0 means that the recording exists, so only the first call after a start does the
    // work.
    if (group.highestPlayerFightId > 0) continue;
    const int which = group.groupId;
    const auto fight = Recording::OfNewFight(Rivals(which), Keepers(which, 30), 6000 + which);
    fight.Keep(server);
    // Set once the fight is kept, so the id sent to clients leads to a recording.
    group.highestPlayerFightId = fight.room.roomUid;
  }
}

// The total is added up afresh each time, so improving or resetting a group shows at once in rank
// and rewards.
static int Score(const Period& period) {
  int score = 0;
  for (const auto& group : period.groups) score += group.highestScore;
  return score;
}

static Ranking Best(GameServer& server, const Period& period) {
  // The others' scores fall ever more slowly: 19200 for 1, 16000 for 2, 960 for 96.
  return {server, Score(period), 99, [](int which) { return 96'000 / (4 + which); }};
}

// The info request and the reset answer with the same fields in two message types, hence the
// template.
template <class Info>
static Info Tell(GameServer& server, const Period& period) {
  constexpr int needed = 50, taking = 64;
  Info info{.rank = Best(server, period).Own().place,
            .todayScore = Score(period),
            .openId = 1,
            .isOpenRankRewardNum = needed,
            .openRankRewardNum = taking,
            .historyMaxScore = std::max(period.best, Score(period))};
  // Copies each group, so the message does not share the kept one.
  for (const auto& group : period.groups) info.infos.push_back(msg::SecretPlaceInfo(group));
  return info;
}

static Side Crew(Player& me, const msg::CSStartSecretPlaceFight& asked) {
  Side side{me.info.playerId, me.info.nickName, {{}}};
  for (const auto& sent : asked.heroInfos) {
    // Level and might come from the player's own hero, found by guid; the request gives the place
    // in the line-up.
    const msg::Hero& hero = me.HeroOf(sent->heroGuid);
    side.waves[0].push_back({.heroId = sent->heroId,
                             .level = hero.level,
                             .place = sent->posId,
                             .guid = sent->heroGuid,
                             .might = MightOf(me.PowerOf(hero), hero.level)});
  }
  // Thrown while the arguments of StartFight are being made, so no fight begins.
  if (side.waves[0].empty()) throw Refusal{"Nobody is there to fight"};
  return side;
}

static void Fight(GameServer& server, Period& period, const msg::CSStartSecretPlaceFight& asked) {
  const auto* chapter = SecretPlaceFightBlo::GetChpater(asked.chapterId);
  if (!chapter) throw Refusal{"There is no such fight"};
  // GroupOf refuses unknown groups first. A group without a table row has no level to reach.
  const auto* group = SecretPlaceFightBlo::GetGroupTableById(GroupOf(period, asked.groupId).groupId);
  if (group && PlayerOf(server).info.level < group->openLev) throw Refusal{"That place is not open for you yet."};
  // Each round costs 20 points: with an exScore of 500, a fight of 10 rounds gives 2300. It is
  // used during the fight and at its end, so the score shown on the way matches the final one of a
  // win.
  const auto scoreOf = [chapter](const Referee& fight) { return 2000 + chapter->exScore - fight.Round() * 20; };
  const auto goesOn = [&server, scoreOf](const Referee& fight) {
    server.Push(msg::SCUpdateSecretPlaceFightingScore{scoreOf(fight)});
  };
  // The request is copied, because the fight ends after its handler has returned. The group is
  // looked up again by id at that time.
  const auto ended = [&server, &period, asked, scoreOf](const Referee& fight) {
    auto& group = GroupOf(period, asked.groupId);
    // Must be read before the group changes, as the client is shown the total before and after.
    const int before = Score(period);
    // A lost fight counts half, 1150 instead of 2300, and may still raise the group's best.
    const int score = scoreOf(fight) / (fight.Winner() == 0 ? 1 : 2);
    group.hasChallenged = 1;
    // A weaker result leaves the group's score alone.
    group.highestScore = std::max<int>(group.highestScore, score);
    for (const auto& hero : asked.heroInfos) {
      // Heroes gather over the fights of a group, each listed once until a reset.
      if (std::ranges::count(group.heroIds, hero->heroId) == 0) group.heroIds.push_back(hero->heroId);
    }
    server.Push(msg::SCSecretPlaceFightSettle{score, fight.Round(), Score(period), group.highestScore, before});
  };
  constexpr double ofTwoWaves = 0.8;
  StartFight(server,
             {.foes = Keepers(asked.groupId, static_cast<int>(ofTwoWaves * LevelOfCrew(chapter->recFightPower))),
              .ended = ended,
              .goesOn = goesOn,
              .own = Crew(PlayerOf(server), asked),
              .roomType = msg::RoomType::SecretPlaceFight});
}

static void EndWeek(GameServer& server, const Period& period) {
  using Reward = TableSecretPlaceFightRankReward;
  const int place = Best(server, period).Own().place;
  // Who has no points gets no prize, whatever the place.
  if (Score(period) == 0) return;
  for (const Reward* row : RowsFor(place, tableSecretPlaceFightRankRewardDao, &Reward::rankStart, &Reward::rankEnd))
    SendPrize(server, "A week in the secret place", place, row->reward);
}

static void ServeFights(GameServer& server, Period& period) {
  for (auto& group : period.groups) group.highestPlayerFightId = 0;  // recordings do not last
  server.Show([&](const msg::CSGetSecretPlaceFormationFightPower& asked) {
    int64_t power = 0;
    auto& me = PlayerOf(server);
    for (const auto& hero : asked.heroInfos) power += me.PowerOf(me.HeroOf(hero->heroGuid));
    return msg::SCGetSecretPlaceFormationFightPower{power};
  });
  server.Answer([&](const msg::CSGetSecretPlaceInfo&) {
    // Has to come before Tell, which copies the groups along with their fight ids.
    KeepBestFights(server, period);
    auto info = Tell<msg::SCGetSecretPlaceInfo>(server, period);
    info.settlementTimeStr = "Sunday, 24:00";
    return info;
  });
  server.Answer([&](const msg::CSResetSecretPlaceInfo& asked) {
    auto& group = GroupOf(period, asked.groupId);
    // Clears only the player's part; the champion and the recorded fight stay. The total drops by
    // the group's score.
    group.hasChallenged = group.highestScore = 0;
    group.heroIds.clear();
    return Tell<msg::SCResetSecretPlaceInfo>(server, period);
  });
  server.Answer([&](const msg::CSStartSecretPlaceFight& asked) {
    Fight(server, period, asked);
    return msg::SCStartSecretPlaceFight{};
  });
}

static void ServeRewards(GameServer& server, Period& period) {
  server.Show([&](const msg::CSGetSecretPlaceRankInfo&) {
    const Ranking best = Best(server, period);
    auto infos = best.Infos();
    // The list is cut to ten. From place 11 on the player's own entry follows as an eleventh.
    infos.resize(10);
    if (best.Own().place > 10) infos.emplace_back(best.Own().Info());
    return msg::SCGetSecretPlaceRankInfo{.my = best.Own().Info(), .infos = infos};
  });
  server.Answer([&](const msg::CSGetSecretPlaceScoreRewardInfo&) {
    const int best = std::max(period.best, Score(period));
    msg::SCGetSecretPlaceScoreRewardInfo rewards;
    for (const auto* row : SecretPlaceFightBlo::GetAllScoreRewards() | std::views::reverse) {
      rewards.rewardInfos.push_back(msg::ScoreRewardInfo{.id = row->id,
                                                         .score = row->score,
                                                         .canGet = best >= row->score,
                                                         .hasGet = period.claimed.contains(row->id),
                                                         .rewards = CommonMethod::ParseItemBase(row->reward)});
    }
    return rewards;
  });
  server.Answer([&](const msg::CSGetSecretPlaceReward& asked) {
    const auto* row = tableSecretPlaceFightScoreRewardDao.GetById(asked.id);
    const bool isDue = row && std::max(period.best, Score(period)) >= row->score;
    // The order matters: only a reward that is due gets into claimed, and insert reports false for
    // an id already there. Past this line row is not null, since isDue asks for it.
    if (!isDue || !period.claimed.insert(asked.id).second) throw Refusal{"There is nothing to claim"};
    return msg::SCGetSecretPlaceReward{PlayerOf(server).Give(CommonMethod::ParseItemBase(row->reward))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  // The sample week from Begin is the starting state, kept for the week.
  auto& period = server.Keep(Begin(PlayerOf(server).isNewcomer), ForThisWeek);
  // EndWeek reads the scores of the week that is over, so it needs them as they stood at its end.
  server.WhenOver(period, [&] { EndWeek(server, period); });
  ServeFights(server, period);
  ServeRewards(server, period);
}};
}
