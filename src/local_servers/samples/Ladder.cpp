/*
 * Runs the ladders from the search for an opponent to the prizes of the season. A match goes
 * through the states MATCH, MATCHSUCCESS, READYFIGHT and FIGHT and back to FREE, with timers
 * between them and Settle at the end. Points and fight counts live in the shared LadderStandings,
 * while the Ladder here holds the current meeting, the day's deeds and the tasks already claimed.
 * Daily, weekly and seasonal callbacks clear the counts or pay by them.
 */
#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Arena.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Honours.h"
#include "local_servers/state/Ladders.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/World.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"
#include "queries/LadderRewardsBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableIntegraChat.h"
#include "tables/TableIntegralConfuseHero.h"
#include "tables/TableIntegralTask.h"

namespace sample::ladder {
using enum msg::IntegralState;
constexpr int trio = 3, practice = 4, seasonDays = 21;
constexpr int heroPool = 11;                    // only tells who may fight
constexpr int recordTypes[] = {1, 2, 6, 7, 8};  // of each ladder's fights
enum Deed { Fought = 1, Won, FoughtTogether };  // what the tasks of the day ask for

struct Ladder {
  LadderStandings& standings;
  int search = 0, opponent = 0;  // which search, since one may be called off
  std::set<int> claimed{};
  int64_t meetingEnd = 0;      // whoever lets an opponent pass may seek another one
  std::map<int, int> deeds{};  // of the day

  // Names what is saved; the current search, opponent and meeting are not part of it.
  auto Saved() { return std::tie(standings.ladders, claimed, deeds); }
  msg::IntegralAreaPlayerInfo& In(int type) {
    // Types run from 1 to 5, one for each entry of recordTypes, and others are refused. An
    // unanswered meeting has no timer of its own: it ends when somebody next asks for that ladder
    // here after meetingEnd.
    if (!At(recordTypes, type - 1)) throw Refusal{"There is no such ladder"};
    auto& own = standings.In(type);
    if (own.state == MATCHSUCCESS && meetingEnd < Now()) own.state = FREE;
    return own;
  }
  bool IsPinnacleOpen() { return In(practice).integral >= TableConfig::NewLadderOpenPinnacleIntegral; }
};

static void Count(msg::IntegralAreaPlayerInfo& own, bool isWon) {
  own.state = FREE;
  own.integral = own.integral + (isWon ? LadderStandings::points : -LadderStandings::points);
  own.weekFightCount = own.weekFightCount + 1;
  own.seasonFightCount = own.seasonFightCount + 1;
}

static void CountDeeds(Ladder& ladder, const Referee& fight) {
  // Units that have a parent do not count as crew, so whatever a hero brings into the fight cannot
  // help to reach the five.
  const auto isOwn = [](const auto& unit) { return unit.hero.camp == 0 && unit.hero.parentUnit == 0; };
  ++ladder.deeds[Fought];
  ladder.deeds[Won] += fight.Winner() == 0;
  ladder.deeds[FoughtTogether] += std::ranges::count_if(fight.Units(), isOwn) >= 5;
}

// What the day's page counts, whichever ladder they were on.
static TimesADay FightsThatCount(GameServer& server, Ladder& ladder) { return {server, ladder.deeds[Fought], 5}; }

// The first ladders pay by points.
static Things PrizeOf(GameServer& server, int type, bool isWon) {
  // Types 1 to 3 get nothing and use up none of the day's five prizes. From type 4 on a victory
  // brings two rewards and 30 coins, a defeat one reward. When the five are used up, Pay leaves
  // the prize empty.
  if (type < practice) return {};
  Things prize = Rewards(type, isWon ? 2 : 1);
  if (isWon) prize.push_back(Money(msg::ItemBaseType::INTEGRALCOIN, 30));
  prize = TimesADay(server, "prizes of the ladder", 5).Pay(prize);
  if (prize.empty()) WorldOf(server).TellOnArrival("The ladder has no more prizes for you today.");
  return prize;
}

static void Settle(GameServer& server, Ladder& ladder, int type, const Referee& fight) {
  constexpr int points = LadderStandings::points;
  // Whether the pinnacle was open has to be noted before Count changes the points. The message at
  // the end then goes out just when this fight has lifted the practice ladder over the threshold,
  // and not after each later one.
  const bool isWon = fight.Winner() == 0, wasOpen = ladder.IsPinnacleOpen();
  Count(ladder.In(type), isWon);
  CountDeeds(ladder, fight);
  const msg::ArenaFightPlayerData mine{PlayerOf(server).Display(), isWon, points},
      other{Other(ladder.opponent), !isWon, points};
  server.Push(msg::SCArenaFightResult{1, isWon, mine, other, PlayerOf(server).Give(PrizeOf(server, type, isWon))});
  // The log uses its own numbers for the ladders: type 3 is noted as 6 and type 5 as 8. The index
  // is in range, since In has already refused other types.
  server.Shared<FightLog>().fights.push_back(
      {.type = recordTypes[type - 1], .fightId = fight.Uid(), .attacker = mine, .defender = other, .time = Now()});
  Recording{server.Shared<Fights>().beginning, fight.Records()}.Keep(server);
  if (!wasOpen && ladder.IsPinnacleOpen()) server.Push(msg::SCOpenIntegralPinnacle{});
}

static void Begin(GameServer& server, Ladder& ladder, int type) {
  const auto other = OtherWithCrew(ladder.opponent);
  Side foes = Rivals(ladder.opponent);
  // The formations of the ladders follow one another, so type 3 takes the 3v3 one, type 4 the next
  // and type 5 the one after.
  Side own = SideOfMode(server, msg::CommonFormationType::INTEGRAL_3V3_FORMATION + type - trio);
  if (type == trio) {
    // The shown formation and both crews are cut alike, so the client sees those who fight. The
    // min keeps a crew of two at two, where resize alone would add an empty place.
    const auto keepThree = [](auto& crew) { crew.resize(std::min<size_t>(crew.size(), trio)); };
    keepThree(other.formation->formationItems);
    keepThree(foes.waves[0]);
    keepThree(own.waves[0]);
  }
  ladder.In(type).state = FIGHT;
  server.Push(msg::SCStartIntegralFight{
      .displayInformation = other.disPlay, .otherFormation = other.formation, .areaType = type});
  StartFight(server, {.foes = foes,
                      .ended = [&server, &ladder, type](const Referee& fight) { Settle(server, ladder, type, fight); },
                      .own = own,
                      .roomType = msg::RoomType::LadderArena,
                      .isUnasked = true,
                      .which = type});
}

// Points pay every week, places at the season's end.
static void PayWeek(GameServer& server, int type, msg::IntegralAreaPlayerInfo& own) {
  // Taking the count and setting it to 0 in one step keeps the same fights from being paid twice,
  // when a season ends and when the next week begins.
  const int fights = std::exchange(own.weekFightCount, 0);
  for (const auto* row : LadderRewardsBlo::GetIntegralRewards(type)) {
    // Both ends of the range belong to it. A row for 10 fights and 1000 to 1199 points pays after
    // 12 fights with 1199 points, but not with 1200, nor after 9 fights. There is no break, so
    // each row that fits sends its own mail.
    if (fights < row->matchCount || own.integral < row->integralBefore || own.integral > row->integralAfter) continue;
    server.Shared<Post>().deliver({.title = "A week on the ladder",
                                   .content = fmt::format("{} fights, and {} points by now.", fights, +own.integral),
                                   .sender = "The ladder",
                                   .itemBases = CommonMethod::ParseItemBase(row->integralReward)});
  }
}

static void PaySeason(GameServer& server, int type, const msg::IntegralAreaPlayerInfo& own, int place) {
  using Reward = TableIntegralArenaRankReward;
  for (const Reward* row :
       RowsFor(place, LadderRewardsBlo::GetRankRewards(type), &Reward::rankBefore, &Reward::rankAfter)) {
    // A good place alone is not enough; each row also asks for a number of fights in the season.
    if (own.seasonFightCount < row->matchCount) continue;
    SendPrize(server, "The season on the ladder", place, row->rankReward);
    if (row->titleReward > 0) server.Shared<Honours>().grant(row->titleReward);
  }
}

static void EndSeason(GameServer& server, LadderStandings& standings, LadderHistory& history) {
  ++history.season;
  // Cleared first, so that a ladder without standings this season does not keep points from an
  // earlier one.
  history.lastPoints.clear();
  for (auto& [type, own] : standings.ladders) {
    PayWeek(server, type, own);
    PaySeason(server, type, own, standings.Best(type).Own().place);
    history.lastPoints[type] = own.integral;
  }
}

static void ServeStanding(GameServer& server, Ladder& ladder) {
  auto& history = server.Shared<LadderHistory>();
  // Both go together: a claimed task left standing would stay claimed on the new day, and old
  // deeds would fulfil it at once.
  server.EachDay([&] { ladder.deeds.clear(), ladder.claimed.clear(); });
  server.EachWeek([&] {
    for (auto& [type, own] : ladder.standings.ladders) PayWeek(server, type, own);
  });
  server.WhenOver(ladder, [&] { EndSeason(server, ladder.standings, history); });
  server.Shared<Attempts>().left[msg::DailyActivityModuleType::INTEGRAL_TYPE] = [&] {
    return FightsThatCount(server, ladder).Left();
  };
  server.AtLogin([&server] {
    using Entry = msg::KeyValueEntry;
    server.Push(
        msg::SCKVInfo{{Entry{msg::KeyValueEnum::NewLadder, "true"}, Entry{msg::KeyValueEnum::LadderBucket, "1"}}});
  });
  server.Answer([&](const msg::CSPlayerIntegralArena& asked) {
    const int type = asked.type;
    // This type is not one of the ladders, and In would refuse it, so it is answered before.
    if (type == heroPool) {
      return msg::SCPlayerIntegralArena{.season = Needed(First(tableIntegralConfuseHeroDao)).seasonId,
                                        .areaType = type};
    }
    // A copy, so the rank goes into the reply and not into the standings.
    auto own = ladder.In(type);
    own.rank = ladder.standings.Best(type).Own().place;
    return msg::SCPlayerIntegralArena{.season = history.season,
                                      .week = (server.DayOf(ladder) + 6) / 7,
                                      .seasonEndTime = server.EndOf(ladder),
                                      .isOpen = 1,
                                      .longestWaitTime = 60'000,
                                      .areaType = type,
                                      .playerInfo = own,
                                      .pinnacleIsOpen = ladder.IsPinnacleOpen()};
  });
}

// Whoever stands just above the player, or just below, in turn.
static int NeighbourOn(Ladder& ladder, int type) {
  const Ranking standing = ladder.standings.Best(type);
  // Places count from 1 and the list from 0. In fourth place the index is 3: an odd search finds
  // index 4, just below, and an even one index 2, just above. The first has nobody above and
  // always looks down, the last always up.
  const int own = standing.Own().place - 1, last = static_cast<int>(standing.all.size()) - 1;
  const int place = own == 0 || (own < last && ladder.search % 2 == 1) ? own + 1 : own - 1;
  return WhichOther(standing.all[place].player.playerId);
}

// Search, meeting, confirmation, fight.
static void ServeMatches(GameServer& server, Ladder& ladder) {
  auto& world = WorldOf(server);
  const auto meet = [&](int type) {
    constexpr int64_t toAccept = 10'000;
    // At most one ladder may wait for an answer, because the ready handler takes the first one it
    // finds in this state.
    for (auto& own : ladder.standings.ladders | std::views::values)
      if (own.state == MATCHSUCCESS) own.state = FREE;  // who was let pass there
    ladder.In(type).state = MATCHSUCCESS;
    ladder.opponent = NeighbourOn(ladder, type);
    server.Push(msg::SCIntegralMatchSuccess{.matchSucTime = toAccept, .areaType = type});
    // Set last, so nothing between here and the change of state may go through In: with an old
    // meetingEnd it would free the ladder again.
    ladder.meetingEnd = Now() + toAccept;
  };
  server.Answer([&, meet](const msg::CSIntegralArenaMatch& asked) {
    const int type = asked.areaType, search = ++ladder.search;
    ladder.In(type).state = MATCH;
    ladder.In(type).startMatchTime = Now();
    // The timer cannot be called back, so it carries the number of its search. Cancelling or
    // searching again raises ladder.search, and a late timer with the old number does nothing.
    world.LaterAnywhere(4, [&ladder, meet, type, search] {
      if (search == ladder.search) meet(type);
    });
    return msg::SCIntegralArenaMatch{type, ladder.In(type).startMatchTime};
  });
  server.Answer([&](const msg::CSCancelIntegralMatch& asked) {
    ++ladder.search;
    ladder.In(asked.areaType).state = FREE;
    return msg::SCCancelIntegralMatch{asked.areaType};
  });
  server.Answer([&](const msg::CSIntegralFightReady&) {
    const auto met = std::ranges::find(ladder.standings.ladders, int{MATCHSUCCESS},
                                       [](const auto& each) { return int{each.second.state}; });
    if (met == ladder.standings.ladders.end()) throw Refusal{"Nobody waits for you"};
    const int type = met->first;
    // In frees a ladder just from MATCHSUCCESS, so from here on the meeting can no longer run out
    // before the fight begins, three seconds later.
    met->second.state = READYFIGHT;
    server.Shared<Deeds>().Note(Deeds::FightOnLadder);
    world.LaterAnywhere(1.5, [&server, type] { server.Push(msg::SCIntegralFightReady{type, 2}); });
    world.LaterAnywhere(3, [&, type] { Begin(server, ladder, type); });
    return msg::SCIntegralFightReady{type, 1};
  });
}

// In the fight. The opponent has the last word.
static void ServeChat(GameServer& server, const Ladder& ladder) {
  server.Answer([&](const msg::CSIntegralChat& asked) {
    const auto* line = Find(tableIntegraChatDao, &TableIntegraChat::mood, int{asked.mood});
    const auto* last = Last(tableIntegraChatDao.CacheList());
    if (!line) throw Refusal{"Nobody understands you"};
    // Whatever the player says, the opponent answers with the last line of the table, and after
    // the reply, so that the player's words come first.
    server.PushAfterReply(msg::SCIntegralChat{last->chatId, Other(ladder.opponent).playerId});
    return msg::SCIntegralChat{line->chatId, PlayerOf(server).info.playerId};
  });
}

static msg::IntegralTask Task(Ladder& ladder, const TableIntegralTask& row) {
  enum State { UnderWay = 1, Done, Claimed };
  auto goal = Numbers(row.taskTarget, ";");
  // A target without a number means once. "2;3" asks for three victories, while "1" becomes 1 and
  // 1, a single fight. Progress stops at the target, so five victories still show 3 of 3.
  goal.resize(2, 1);
  const int target = goal[1], progress = std::min(ladder.deeds[goal[0]], target);
  const State state = ladder.claimed.contains(row.taskId) ? Claimed : progress < target ? UnderWay : Done;
  return {row.taskId, progress, state};
}

static void ServeTasks(GameServer& server, Ladder& ladder) {
  server.Answer([&](const msg::CSLookIntegralTask&) {
    msg::SCLookIntegralTask all;
    for (const auto* row : tableIntegralTaskDao.CacheList()) all.tasks.push_back(Task(ladder, *row));
    return all;
  });
  server.Answer([&](const msg::CSGetIntegralTaskReward& asked) {
    const auto* row = tableIntegralTaskDao.GetById(asked.taskId);
    // The 2 is Done in the enum inside Task, which cannot be named here; the two have to change
    // together.
    if (!row || Task(ladder, *row).state != 2) throw Refusal{"There is nothing to claim"};
    // Noted before the reply is built, so that Task already reports it as claimed.
    ladder.claimed.insert(asked.taskId);
    PlayerOf(server).Give(CommonMethod::ParseItemBase(row->taskReward));
    return msg::SCGetIntegralTaskReward{Task(ladder, *row)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& ladder =
      server.Keep("ladder",
                  Ladder{.standings = server.Shared<LadderStandings>(),
                         .deeds = Past(server, std::map<int, int>{{Fought, 3}, {Won, 1}, {FoughtTogether, 3}})},
                  ForDays(seasonDays, Past(server, 8)));
  for (auto& [type, own] : ladder.standings.ladders) own.state = FREE;  // nobody waits for a client that has ended
  // A fight that is left counts as lost: points go and the fights of week and season rise, but no
  // deed is noted and no prize given.
  server.Shared<Fights>().left[msg::RoomType::LadderArena] = [&](int type) { Count(ladder.In(type), false); };
  ServeStanding(server, ladder);
  ServeMatches(server, ladder);
  ServeChat(server, ladder);
  ServeTasks(server, ladder);
}};
}
