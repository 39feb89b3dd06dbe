#pragma once
#include <string>
#include <vector>

// Which shops "NPCShopPage" shows, with a title for each.
struct NpcShopPageParam {
  std::vector<int> shopTypes = {};
  std::vector<std::string> pageNames = {};
  int defaultIndex = 0;
};
