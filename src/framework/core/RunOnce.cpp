/*
 * Remembers the handlers that have run, and ignores an empty one or one equal to those.
 */
#include "framework/core/RunOnce.h"

#include "base/The.h"

void RunOnce::Run(const Handler& handler, const Any& parameter) {
  auto& done = The<RunOnce>().done;
  if (!handler || std::ranges::find(done, handler) != done.end()) return;
  handler(parameter);
  // Noted after the call, so a handler that throws can be offered again.
  done.push_back(handler);
}
