/*
 * Serves the arena, where the shared ArenaOrder says who stands at which place and a Day counts
 * what the player has used up. A challenge is paid for first and then fought by Fight, which may
 * move the player up, or by InAHurry, which returns bare results and leaves the places alone.
 * Fights from Fight go into the shared FightLog, and ServeLog mixes them with made-up attacks on
 * the player. At the change of day the counters start over and the place is rewarded.
 */
#include "protocol/arena.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Arena.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Shop.h"
#include "protocol/integral_arena.h"
#include "tables/TableArenaRankReward.h"
#include "tables/TableConfig.h"

namespace sample::arena {
struct Day {
  // Lower places are better, so best starts at the last one and std::min can bring it down.
  int challenges = 5, refreshes = 0, sweeps = 0, best = ArenaOrder::count;
};

// Three who stand above the player and one below; others with each refresh.
static std::vector<msg::Ref<msg::ArenaPlayer>> Rivals(const ArenaOrder& order, const Day& day) {
  std::vector<msg::Ref<msg::ArenaPlayer>> rivals;
  const int own = order.OwnPlace(), shift = day.refreshes % 3;
  // A smaller number is a higher place. From place 20 after four refreshes, shift is 1 and the
  // rivals stand at 23, 18, 15 and 11. The choice repeats after three refreshes.
  for (const int step : {3, -1 - shift, -4 - shift, -8 - shift}) {
    const int place = own + step;
    // Near either end of the order some steps lead outside it, so the list gets shorter. At place
    // 1 just the rival at place 4 is left.
    if (place >= 1 && place <= ArenaOrder::count) rivals.push_back(msg::ArenaPlayer{place, Other(order.At(place))});
  }
  return rivals;
}

static msg::PlayerArenaData Own(const ArenaOrder& order, const Day& day) {
  return {.rank = order.OwnPlace(),
          .highestRank = std::min(day.best, order.OwnPlace()),
          .dayChallenge = day.challenges,
          .refreshChallengeCount = day.refreshes,
          .sweepCount = day.sweeps};
}

// Moves extra attempts from the shared Attempts into the day's count: 5 left and 2 added make 7.
// The exchange sets the added ones to zero, so they can't be counted twice. The result is a
// reference, which lets UseChallenges change the count itself.
static int& Challenges(GameServer& server, Day& day) {
  return day.challenges += std::exchange(server.Shared<Attempts>().added[msg::TimesType::ARENA_TIMES], 0);
}

static void UseChallenges(GameServer& server, Day& day, int count) {
  TimesADay(server, Challenges(server, day)).Use(count);
}

static Things Pay(int which, bool isWon) {
  Things pay = Rewards(which, isWon ? 2 : 1);
  pay.push_back(Money(msg::ItemBaseType::REPUTATION, isWon ? 30 : 10));
  return pay;
}

// Only the results of several fights.
static msg::SCArenaSweep InAHurry(GameServer& server, int which, int count) {
  // Neither the order nor the log is touched here, so a win brings rewards but no better place.
  Player& me = PlayerOf(server);
  const auto other = Other(which);
  server.Shared<Deeds>().Note(Deeds::FightInArena, count);
  msg::SCArenaSweep results;
  for (int i = 0; i < count; ++i) {
    // The shared count goes up before each fight, so no two fights of a run get the same number.
    Referee fight(OwnSide(server), sample::Rivals(which), ++server.Shared<Fights>().count);
    fight.FightToTheEnd();
    const bool isWon = fight.Winner() == 0;
    results.sweepResult.push_back(msg::ArenaSweepResult{.isWin = isWon,
                                                        .mine = msg::ArenaFightPlayerData{me.Display(), isWon},
                                                        .other = msg::ArenaFightPlayerData{other, !isWon},
                                                        .arenaReward = me.Give(Pay(i, isWon))});
  }
  return results;
}

static void Fight(GameServer& server, Day& day, int place) {
  Player& me = PlayerOf(server);
  auto& order = server.Shared<ArenaOrder>();
  // The own place and the opponent are read before Climb, which changes who stands where.
  const int own = order.OwnPlace();
  const auto other = Other(order.At(place));
  const Referee& fight = FightAtOnce(server, sample::Rivals(order.At(place)));
  server.Shared<Deeds>().Note(Deeds::FightInArena);
  const bool isWon = fight.Winner() == 0;
  // Winning against somebody at place 15 from place 20 climbs 5. Beating somebody below would give
  // a negative number, which max turns into 0.
  const int climbed = isWon ? std::max(own - place, 0) : 0;
  if (climbed > 0) order.Climb(place);
  day.best = std::min(day.best, order.OwnPlace());
  const msg::ArenaFightPlayerData mine{me.Display(), isWon, climbed, fight.Uid()},
      theirs{other, !isWon, climbed, fight.Uid()};
  server.Shared<FightLog>().fights.push_back(
      {.fightId = fight.Uid(), .attacker = mine, .defender = theirs, .time = Now()});
  server.Push(msg::SCArenaFightResult{0, isWon, mine, theirs, me.Give(Pay(place, isWon))});
}

static void ServeFights(GameServer& server, Day& day) {
  auto& order = server.Shared<ArenaOrder>();
  server.Answer([&](const msg::CSArenaInfo&) {
    // Called for its effect: extra attempts must be in the day's count before Own reads it.
    Challenges(server, day);
    return msg::SCArenaInfo{Rivals(order, day), Own(order, day)};
  });
  server.Answer([&](const msg::CSArenaRefreshChallenge&) {
    ++day.refreshes;
    return msg::SCArenaRefreshChallenge{Rivals(order, day), Own(order, day)};
  });
  server.Answer([&](const msg::CSArenaChallenge& asked) -> Message {
    const int place = asked.rank->rank;
    // Checked before a challenge is used up, and before order.At gets the place.
    if (place < 1 || place > ArenaOrder::count || place == order.OwnPlace()) throw Refusal{"Nobody stands there"};
    // A quick request uses as many challenges as it has fights. The plus turns the message's field
    // into a plain number, so both branches have the same type.
    UseChallenges(server, day, asked.isQuickFight ? +asked.quickFightTime : 1);
    if (asked.isQuickFight) return InAHurry(server, order.At(place), asked.quickFightTime);
    // Fight pushes the detailed result itself, before this short reply is returned.
    Fight(server, day, place);
    return msg::SCArenaChallenge{1};
  });
  server.Answer([&](const msg::CSArenaSweep&) {
    // Sweeps have a counter and a limit of their own and take nothing from the challenges.
    TimesADay(server, day.sweeps, TableConfig::ArenaSweepCount).Use();
    return InAHurry(server, order.At(ArenaOrder::count), 5);
  });
  server.Show([&](const msg::CSArenaPlayerFormation& asked) {
    return msg::SCArenaPlayerFormation{OtherWithCrew(WhichOther(asked.playerId))};
  });
}

// Somebody has tried to take the sample player's place.
static msg::PVPFightRecord Attack(GameServer& server, int which, int type, int64_t before) {
  const Side defence = SideOfMode(server, msg::CommonFormationType::ARENA_FORMATION);
  // The attackers come first, so the player defends as side 1. That is why winCamp is compared
  // with 1 here, while other fights in the arena look for winner 0.
  const auto fight = Recording::OfNewFight(sample::Rivals(20 + which), defence, 5000 + which);
  fight.Keep(server);
  const bool isWon = fight.records.back()->scFightResult->winCamp == 1;
  constexpr int64_t hour = 3'600'000;
  return {.type = type,
          .fightId = fight.room.roomUid,
          .attacker = msg::ArenaFightPlayerData{Other(20 + which), !isWon, 12 + which},
          .defender = msg::ArenaFightPlayerData{PlayerOf(server).Display(), isWon, 10 + which},
          .time = before - (which + 2) * hour};
}

static void ServeLog(GameServer& server) {
  // The time is taken once, when the handler is set up, so the made-up attacks keep their times
  // however often the log is opened.
  server.Answer([&, began = Now()](const msg::CSPlayerFightRecord& asked) {
    msg::SCPlayerFightRecord told;
    std::ranges::copy_if(server.Shared<FightLog>().fights, std::back_inserter(told.records),
                         [&](const auto& record) { return record.type == asked.type; });
    for (int i = 0; i < (asked.type == FightLog::atSea ? 0 : Past(server, 4)); ++i)
      told.records.push_back(Attack(server, i, asked.type, began));
    // Real and made-up fights were added one after the other, so they are sorted together here,
    // oldest first.
    std::ranges::stable_sort(told.records, {}, [](const auto& record) { return int64_t{record->time}; });
    return told;
  });
}

static void PayPlace(GameServer& server) {
  using Reward = TableArenaRankReward;
  const int place = server.Shared<ArenaOrder>().OwnPlace();
  for (const Reward* row : RowsFor(place, tableArenaRankRewardDao, &Reward::beforeRank, &Reward::afterRank))
    SendPrize(server, "A day in the arena", place, row->rewards);
}

static SampleReplies entry{[](GameServer& server) {
  auto& day = server.Keep(Day());
  server.EachDay([&] {
    // Everything but the best place goes back to the defaults of Day, such as 5 challenges.
    day = {.best = day.best};
    PayPlace(server);
  });
  constexpr int askedFor = 122, letter = 219505;
  server.Shared<Shop>().goods[askedFor] = {Money(msg::ItemBaseType::DIAMOND, 20), Item(letter)};
  // Asking for the number also collects added attempts, as Challenges does both.
  server.Shared<Attempts>().left[msg::DailyActivityModuleType::ARENA_TYPE] = [&] { return Challenges(server, day); };
  ServeFights(server, day);
  ServeLog(server);
}};
}
