#pragma once
#include <functional>
#include <map>

#include "local_servers/memory/PlayerFile.h"

namespace sample {
// How much waits for the player behind each red dot (RedPointType). It is told at login, and as soon as an answer has
// changed it:
//   server.Shared<RedDots>().of[msg::RedPointType::FESTIVAL_PASS_TASK] = [&] { return pass.CountDone(); };
struct RedDots {
  static constexpr Span span = ForNow;
  std::map<int, std::function<int()>> of;
  std::map<int, int> told{};
};
}
