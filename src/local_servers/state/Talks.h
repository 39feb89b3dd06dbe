#pragma once
#include <functional>
#include <map>

#include "local_servers/memory/PlayerFile.h"

namespace sample {
// What an answer in a talk leads to, by the talk's number, where that is more than a small gift.
struct Talks {
  static constexpr Span span = ForNow;
  std::map<int, std::function<void()>> deeds;
};
}
