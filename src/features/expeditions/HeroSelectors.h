#pragma once
#include "data/heroes/HeroData.h"

// By what the list of heroes for a mission can be narrowed down, and how it can be ordered.
struct HeroSelectors {
  struct Filter {
    std::string name;
    std::function<bool(const HeroData&)> fits = {};  // none: everybody
  };
  struct Order {
    std::string name;
    std::vector<double (*)(const HeroData&)> keys;  // the greatest first; the next one decides among equals
  };
  std::vector<std::vector<Filter>> filters;  // one list for each selector
  std::vector<Order> orders;

  static HeroSelectors ByTypeAndGroup(const Heroes& heroes);  // offers only what is there
  static HeroSelectors ByClassAndBreak(const Heroes& heroes);
};
