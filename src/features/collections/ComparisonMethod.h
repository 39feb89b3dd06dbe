#pragma once
#include "data/heroes/HeroData.h"

// Orders of heroes, the greatest first: -1 where the left one comes first, 0 for equals.
namespace ComparisonMethod {
constexpr int GreatestFirst(auto left, auto right) { return (left < right) - (left > right); }

inline int HeroSortByRare(const HeroData& left, const HeroData& right) {
  return GreatestFirst(left.heroQuality, right.heroQuality);
}
inline int HeroSortByFightValue(const HeroData& left, const HeroData& right) {
  return GreatestFirst(left.GetFightPower(), right.GetFightPower());
}
inline int HeroSortByStarLv(const HeroData& left, const HeroData& right) {
  return GreatestFirst(left.star, right.star);
}
}
