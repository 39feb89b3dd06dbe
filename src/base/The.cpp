#include "base/The.h"

static std::vector<std::function<void()>>& Ends() {
  static std::vector<std::function<void()>> ends;
  return ends;
}

void AtEndOfRun(std::function<void()> end) { Ends().push_back(std::move(end)); }

void EndRun() {
  while (!Ends().empty()) {
    auto end = std::move(Ends().back());
    Ends().pop_back();
    end();
  }
}
