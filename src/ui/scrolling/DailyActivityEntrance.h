#pragma once
#include "protocol/daily.h"

// What a tap on the card of a daily activity does. A feature that needs more than a page states it in its own folder:
//   const DailyActivityEntrance card{msg::DailyActivityModuleType::AUTOCHESS, &OpenAutoChess};
class DailyActivityEntrance {
 public:
  using Activity = msg::Ref<msg::DailyActivityInfo>;
  DailyActivityEntrance(int module, Callback<void(const Activity&)> enter);

  static void Open(const Activity& activity);  // nothing for a module that nobody has stated

  // What entrances ask first. Each tells the player why not.
  static bool IsPlayerFree();  // not about to fight in the field, nor following a team
  static bool IsSwitchedOn(std::string_view switchName);
};
