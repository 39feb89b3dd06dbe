#include "features/collections/UnitNames.h"

#include <fmt/format.h>

std::string UnitNames(const std::vector<std::pair<std::string, bool>>& units) {
  std::string all;
  for (const auto& [name, isOwned] : units)
    all += fmt::format("{}<color={}>{}</color>", all.empty() ? "" : "+", isOwned ? "#5C8016FF" : "#D2575AFF", name);
  return all;
}
