#pragma once
#include <functional>

#include "local_servers/GameServer.h"
#include "local_servers/state/Things.h"

namespace msg {
struct SCGetDailyActiveBriefInfoList;
}

namespace sample {
// What has been used up of a day, and added to it.
struct Attempts {
  std::map<int, int> added;                  // by items, for each TimesType; the mode's own answers count it in
  std::map<int, std::function<int()>> left;  // as the day's pages show them, by DailyActivityModuleType
  std::map<std::string, int> used;           // by what pays

  static constexpr Span span = ForToday;
  auto Saved() { return std::tie(added, used); }
};

// How often a day something pays. Whatever pays says it in this way:
//   const TimesADay hunts{server, "hunts with a crew", 2};
//   hunts.Use();               // the request is refused once that was enough for today
//   me.Give(hunts.Pay(loot));  // or it goes on, and brings nothing more
//   hunts.Left()               // for its page
class TimesADay {
 public:
  TimesADay(GameServer& server, std::string what, int most);
  // Of a count that the mode keeps itself, and sets back each day: of those that were used, or that are left.
  TimesADay(GameServer& server, int& used, int most) : server(&server), used(&used), most(most) {}
  TimesADay(GameServer& server, int& left) : server(&server), left(&left) {}

  int Left() const;
  void Need(int times = 1) const;  // refuses like `Use`, and uses nothing up
  void Use(int times = 1) const;
  Things Pay(Things things) const;
  void Tell(std::string_view whatIsLeft) const;  // for pages that have no place for it, once they can be seen

 private:
  GameServer* server;
  std::string what;
  int *used = nullptr, *left = nullptr;
  int most = 0;
};

// What is left of them, and the points that the others have brought.
msg::SCGetDailyActiveBriefInfoList AttemptsOfToday(GameServer& server);
}
