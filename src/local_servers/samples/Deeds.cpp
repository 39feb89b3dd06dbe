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

int Deeds::Count(int way, int since) const {
  if (way == ComeAboard) return Days(way, since);
  int count = 0;
  for (auto day = days.lower_bound(since); day != days.end(); ++day) {
    const auto done = day->second.find(way);
    if (done != day->second.end()) count += done->second;
  }
  return count;
}

int Deeds::Days(int way, int since) const {
  return static_cast<int>(
      std::count_if(days.lower_bound(since), days.end(), [&](const auto& day) { return day.second.contains(way); }));
}

Deeds::Task Deeds::TaskOf(int state, int way, int needed, int since) const {
  const int count = state == Open ? Count(way, since) : needed;
  return {state == Open && count >= needed ? Done : state, std::min(count, needed)};
}

int Deeds::DaysAhead() const {
  constexpr int most = 400;  // by more than that it is today's clock that is behind
  const int ahead = days.empty() ? 0 : days.rbegin()->first - Today();
  return ahead < most ? std::max(ahead, 0) : 0;
}

int64_t Deeds::PutRight(int64_t time) const {
  constexpr int64_t aDay = 86'400'000;
  const int ahead = DaysAhead();
  return ahead > 0 && time > Now() ? std::max(time - ahead * aDay, Now()) : time;
}

void Deeds::PutRight() {
  while (DaysAhead() > 0)
    for (const auto& [way, times] : days.extract(std::prev(days.end())).mapped()) Note(way, times);
}

namespace deeds {
static SampleReplies entry{[](GameServer& server) {
  auto& done = server.Shared<Deeds>();
  server.AtLogin([&] { done.PutRight(); });
  server.TellToday([&] { done.Note(Deeds::ComeAboard); });
}};
}
}
