#pragma once
#include <functional>
#include <map>

namespace sample {
// What an answer in a talk leads to, by the talk's number, where that is more than a small gift.
struct Talks {
  std::map<int, std::function<void()>> deeds;
};
}
