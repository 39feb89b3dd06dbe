/*
 * Keeps the callbacks for the end of the run in a function-local static list, which exists as soon
 * as anyone first asks for it.
 */
#include "base/The.h"

static std::vector<std::function<void()>>& Ends() {
  static std::vector<std::function<void()>> ends;
  return ends;
}

std::recursive_mutex& detail::TheLock() {
  static std::recursive_mutex lock;
  return lock;
}

void AtEndOfRun(std::function<void()> end) {
  std::lock_guard guard(detail::TheLock());
  Ends().push_back(std::move(end));
}

void EndRun() {
  while (!Ends().empty()) {
    // Taken off the list before it runs, so callbacks that `end` itself registers are run too.
    auto end = std::move(Ends().back());
    Ends().pop_back();
    end();
  }
}
