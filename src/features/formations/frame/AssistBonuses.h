#pragma once
#include "data/formations/FormationData.h"

struct TableHeroAssist;

// What those who assist a formation add to it.
struct ArraySubProp {
  int addValue = 0;
  float percentValue = 0;  // 0.05: 5 %
};

namespace AssistBonuses {
Heroes AssistantsOf(const FormationData& formation);  // on the places that the layout's level has opened
bool CheckHeroConditionIsUnlock(const HeroData& hero, const TableHeroAssist& row);
std::map<int, ArraySubProp> Of(const FormationData& formation);  // by property
}
