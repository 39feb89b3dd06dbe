/*
 * Counts how often a day something pays. `Left` reads one of three counts: a mode's own count of
 * what is left or used, or the named one in `Attempts`; `Need`, `Use` and `Pay` build on it.
 */
#include "local_servers/state/Attempts.h"

#include "local_servers/state/World.h"
#include "protocol/system.h"

namespace sample {
TimesADay::TimesADay(GameServer& server, std::string what, int most)
    : server(&server), what(std::move(what)), most(most) {
  server.Shared<Attempts>();  // in time to be kept
}

int TimesADay::Left() const {
  if (left) return std::max(*left, 0);
  if (used) return std::max(most - *used, 0);
  const auto& all = server->Shared<Attempts>().used;
  // Looked up with `find`, so that asking adds no entry.
  const auto found = all.find(what);
  return std::max(most - (found == all.end() ? 0 : found->second), 0);
}

void TimesADay::Need(int times) const {
  if (times < 1 || times > Left()) throw Refusal{"No attempts are left today"};
}

void TimesADay::Use(int times) const {
  Need(times);
  if (left) {
    *left -= times;
  } else {
    (used ? *used : server->Shared<Attempts>().used[what]) += times;
  }
}

void TimesADay::Tell(std::string_view whatIsLeft) const {
  constexpr double untilThePageIsThere = 3;
  // Copies itself and the words, as both may be gone when the message is sent.
  WorldOf(*server).LaterAnywhere(untilThePageIsThere, [times = *this, words = std::string(whatIsLeft)] {
    times.server->Push(msg::SystemMessage{.msg = fmt::format("{} left today: {}", words, times.Left()),
                                          .type = msg::SystemMessageType::CENTER});
  });
}

Things TimesADay::Pay(Things things) const {
  if (Left() < 1) return {};
  Use();
  return things;
}
}
