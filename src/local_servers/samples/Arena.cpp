#include "protocol/arena.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/SampleArena.h"
#include "local_servers/SampleAttempts.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleShop.h"
#include "protocol/integral_arena.h"

namespace sample::arena {
struct Day {
  int challenges = 5, refreshes = 0, sweeps = 0, best = ArenaOrder::count;
};

static void Use(int& attempts, int count) {
  if (attempts < count) throw Refusal{"No attempts are left today"};
  attempts -= count;
}

// Three who stand above the player and one below; others with each refresh.
static std::vector<msg::Ref<msg::ArenaPlayer>> Rivals(const ArenaOrder& order, const Day& day) {
  std::vector<msg::Ref<msg::ArenaPlayer>> rivals;
  const int own = order.OwnPlace(), shift = day.refreshes % 3;
  for (const int step : {3, -1 - shift, -4 - shift, -8 - shift}) {
    const int place = own + step;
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

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& order = server.Shared<ArenaOrder>();
  auto& day = server.Keep(Day());
  server.EachDay([&] { day = {.best = day.best}; });
  auto& log = server.Shared<FightLog>();
  auto& deeds = server.Shared<Deeds>();
  auto& attempts = server.Shared<Attempts>();
  const auto challenges = [&]() -> int& {
    return day.challenges += std::exchange(attempts.added[msg::TimesType::ARENA_TIMES], 0);
  };
  constexpr int askedFor = 122, letter = 219505;
  server.Shared<Shop>().goods[askedFor] = {Money(msg::ItemBaseType::DIAMOND, 20), Item(letter)};
  attempts.left[msg::DailyActivityModuleType::ARENA_TYPE] = challenges;
  server.Answer([&, challenges](const msg::CSArenaInfo&) {
    challenges();
    return msg::SCArenaInfo{Rivals(order, day), Own(order, day)};
  });
  server.Answer([&](const msg::CSArenaRefreshChallenge&) {
    ++day.refreshes;
    return msg::SCArenaRefreshChallenge{Rivals(order, day), Own(order, day)};
  });

  // One fight: its recording and its result, or only the results of several.
  const auto inAHurry = [&](const msg::PlayerDisplayInformation& other, int count) {
    deeds.Note(Deeds::FightInArena, count);
    msg::SCArenaSweep results;
    for (int i = 0; i < count; ++i) {
      const bool isWon = i != 2;
      results.sweepResult.push_back(msg::ArenaSweepResult{.isWin = isWon,
                                                          .mine = msg::ArenaFightPlayerData{me.Display(), isWon},
                                                          .other = msg::ArenaFightPlayerData{other, !isWon},
                                                          .arenaReward = me.Give(Rewards(i, isWon ? 2 : 1))});
    }
    return results;
  };
  server.Answer([&, inAHurry, challenges](const msg::CSArenaChallenge& asked) -> Message {
    const int place = asked.rank->rank, own = order.OwnPlace();
    if (place < 1 || place > ArenaOrder::count || place == own) throw Refusal{"Nobody stands there"};
    const auto other = Other(order.At(place));
    if (asked.isQuickFight) {
      Use(challenges(), asked.quickFightTime);
      return inAHurry(other, asked.quickFightTime);
    }
    Use(challenges(), 1);
    const Referee& fight = FightAtOnce(server, sample::Rivals(order.At(place)));
    deeds.Note(Deeds::FightInArena);
    const bool isWon = fight.Winner() == 0;
    const int climbed = isWon ? std::max(own - place, 0) : 0;
    if (climbed > 0) order.Climb(place);
    day.best = std::min(day.best, order.OwnPlace());
    const msg::ArenaFightPlayerData mine{me.Display(), isWon, climbed, fight.Uid()},
        theirs{other, !isWon, climbed, fight.Uid()};
    log.fights.push_back({.fightId = fight.Uid(), .attacker = mine, .defender = theirs, .time = Now()});
    server.Push(msg::SCArenaFightResult{0, isWon, mine, theirs, me.Give(Rewards(place, isWon ? 3 : 1))});
    return msg::SCArenaChallenge{1};
  });
  server.Answer([&, inAHurry](const msg::CSArenaSweep&) {
    ++day.sweeps;
    return inAHurry(Other(order.At(ArenaOrder::count)), 5);
  });

  server.Answer([&](const msg::CSArenaPlayerFormation& asked) {
    return msg::SCArenaPlayerFormation{OtherWithCrew(WhichOther(asked.playerId))};
  });
  server.Answer([&](const msg::CSPlayerFightRecord& asked) {
    msg::SCPlayerFightRecord told;
    std::ranges::copy_if(log.fights, std::back_inserter(told.records),
                         [&](const auto& record) { return record.type == asked.type; });
    for (int i = 0; i < (asked.type == FightLog::atSea ? 0 : Past(server, 4)); ++i) {
      const Side defence = SideOfMode(server, msg::CommonFormationType::ARENA_FORMATION);
      const auto fight = Recording::OfNewFight(sample::Rivals(20 + i), defence, 5000 + i);
      fight.Keep(server);
      const bool isWon = fight.records.back()->scFightResult->winCamp == 1;
      told.records.push_back(msg::PVPFightRecord{.type = asked.type,
                                                 .fightId = fight.room.roomUid,
                                                 .attacker = msg::ArenaFightPlayerData{Other(20 + i), !isWon, 12 + i},
                                                 .defender = msg::ArenaFightPlayerData{me.Display(), isWon, 10 + i},
                                                 .time = InHours(-i - 2)});
    }
    std::ranges::stable_sort(told.records, {}, [](const auto& record) { return int64_t{record->time}; });
    return told;
  });
}};
}
