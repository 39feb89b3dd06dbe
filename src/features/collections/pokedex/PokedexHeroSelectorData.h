#pragma once
#include <vector>

#include "features/collections/pokedex/GroupData.h"

// A tab of the catalogue: the heroes of one group, or of one quality.
struct PokedexHeroSelectorData {
  using List = std::vector<PokedexHeroSelectorData>;

  GroupData curGroupData;

  bool isSameGroup(const PokedexHeroSelectorData& data) const { return curGroupData.isGroup(data.curGroupData); }
  bool InGroup(int heroId) const { return curGroupData.isGroup(heroId); }
  int HaveCount() const;
  int TotalCount() const;

  // Once the catalogue is built, only those that have a hero.
  static List GetAllQualityTag();
  static List GetAllFormationTag();
};
