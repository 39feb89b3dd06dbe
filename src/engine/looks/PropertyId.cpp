#include "engine/looks/PropertyId.h"

namespace {
struct Names {
  std::deque<std::string> all;  // by number; their places in memory never change
  std::unordered_map<std::string_view, int> numbers;
};
Names& Known() {
  static Names known;
  return known;
}
}

PropertyId::PropertyId(std::string_view name) {
  Names& known = Known();
  const auto found = known.numbers.find(name);
  if (found != known.numbers.end()) {
    number = found->second;
    return;
  }
  number = static_cast<int>(known.all.size());
  known.numbers[known.all.emplace_back(name)] = number;
}

const std::string& PropertyId::Name() const { return Known().all[number]; }
