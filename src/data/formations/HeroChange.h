#pragma once
#include "data/formations/FormationData.h"

namespace CommonMethod {
// Two line-ups compared: each hero id once, in the order of its first appearance.
struct HeroChange {
  std::vector<int> addHeroIds, removeHeroIds;
};
HeroChange CheckHeroChangeDetails(const Heroes& oldHeros, const Heroes& newHeros);
HeroChange CheckUpdateFormationChange(const FormationData& formationData,
                                      const std::vector<msg::Ref<msg::FormationItem>>& formationItems);
HeroChange CheckUpdateSubFormationChange(const FormationData& formationData,
                                         const std::vector<msg::Ref<msg::AssistFormationItem>>& assistItems);
}
