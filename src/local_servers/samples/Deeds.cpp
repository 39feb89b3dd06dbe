#include "local_servers/state/Deeds.h"
#include "base/WallClock.h"
#include "local_servers/SampleReplies.h"

namespace sample {
Deeds::Deeds(GameServer& server) {
  days[Today()] = Past(
      server,
      std::map<int, int>{{FightInArena, 2}, {DoErrand, 3}, {EarnChessCoins, 120}, {WinInField, 3}, {GatherWood, 4}});
}

int Deeds::DayAt(int64_t time) { return static_cast<int>(OnTheWall(time).Ticks() / TimeSpan::PerDay); }

// A clock that was ahead may have noted days to come. They belong to all that was ever done, and to no event before.
static auto DaysSince(int since, const auto& days) {
  const int last = since > 0 ? Deeds::Today() : std::numeric_limits<int>::max();
  return days | std::views::filter([=](const auto& day) { return day.first >= since && day.first <= last; });
}

int Deeds::Count(int way, int since) const {
  if (way == ComeAboard) return Days(way, since);
  int count = 0;
  for (const auto& deeds : DaysSince(since, days) | std::views::values) {
    const auto done = deeds.find(way);
    if (done != deeds.end()) count += done->second;
  }
  return count;
}

int Deeds::Days(int way, int since) const {
  return static_cast<int>(
      std::ranges::count_if(DaysSince(since, days), [&](const auto& day) { return day.second.contains(way); }));
}

Deeds::Task Deeds::TaskOf(int state, int way, int needed, int since) const {
  const int count = state == Open ? Count(way, since) : needed;
  return {state == Open && count >= needed ? Done : state, std::min(count, needed)};
}

namespace deeds {
static SampleReplies entry{[](GameServer& server) {
  auto& done = server.Shared<Deeds>();
  server.TellToday([&] { done.Note(Deeds::ComeAboard); });
}};
}
}
