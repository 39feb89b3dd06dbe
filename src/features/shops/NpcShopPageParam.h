#pragma once
#include <string>
#include <vector>

// Which shops "NPCShopPage" shows, with a title for each.
struct NpcShopPageParam {
  std::vector<int> shopTypes = {};
  std::vector<std::string> pageNames = {};
  int defaultIndex = 0;

  // One shop. Those of the ladders, of the arena and of the gem trader have titles of their own.
  static NpcShopPageParam Of(int shopType, std::string_view titleKey = {});
  // "shopType=30%31&pageName=Ropes%Rum&page=1": three pieces, else it stays empty.
  static NpcShopPageParam From(std::string_view text);
};
