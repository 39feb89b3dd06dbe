#pragma once
#include <functional>
#include <map>

#include "local_servers/memory/PlayerFile.h"

class GameServer;
namespace msg {
struct SCGetDailyActiveBriefInfoList;
}

namespace sample {
// What the player has added to a day's attempts by items, for each TimesType. The mode's own answers count it in:
//   const int left = day.left + server.Shared<Attempts>().added[msg::TimesType::ARENA_TIMES];
struct Attempts {
  std::map<int, int> added;
  std::map<int, std::function<int()>> left;  // as the day's page shows them, by DailyActivityModuleType

  static constexpr Span span = ForToday;
  auto Saved() { return std::tie(added); }
};

// What is left of them, and the points that the others have brought.
msg::SCGetDailyActiveBriefInfoList AttemptsOfToday(GameServer& server);
}
