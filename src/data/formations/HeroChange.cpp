/*
 * Tells which heroes join and which leave between two line-ups, given as heroes or as message
 * items. Both sides are reduced to hero ids, so a mere change of position or order counts as no
 * change.
 */
#include "data/formations/HeroChange.h"

#include "base/Find.h"

namespace {
std::vector<int> Without(const std::vector<int>& ids, const std::vector<int>& others) {
  std::vector<int> rest;
  for (const int id : ids) {
    // Ids of 0 or less stand for no hero here. From 3, 4, 4, 0 against 1, 2, 3 only a single 4
    // remains.
    if (id > 0 && !std::ranges::count(others, id) && !std::ranges::count(rest, id)) rest.push_back(id);
  }
  return rest;
}

CommonMethod::HeroChange Compare(const Heroes& oldHeros, const std::vector<int>& now) {
  const std::vector<int> before = Each(oldHeros, &HeroData::heroId);
  // The same difference taken both ways: first who is new, then who is gone, in the order of the
  // struct's fields.
  return {Without(now, before), Without(before, now)};
}
}

namespace CommonMethod {
HeroChange CheckHeroChangeDetails(const Heroes& oldHeros, const Heroes& newHeros) {
  return Compare(oldHeros, Each(newHeros, &HeroData::heroId));
}

HeroChange CheckUpdateFormationChange(const FormationData& formationData,
                                      const std::vector<msg::Ref<msg::FormationItem>>& formationItems) {
  return Compare(formationData.GetAllBattleHeros(), Each(formationItems, &msg::FormationItem::heroId));
}

HeroChange CheckUpdateSubFormationChange(const FormationData& formationData,
                                         const std::vector<msg::Ref<msg::AssistFormationItem>>& assistItems) {
  return Compare(formationData.GetAllSubBattleHeros(), Each(assistItems, &msg::AssistFormationItem::heroId));
}
}
