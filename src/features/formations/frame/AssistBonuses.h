#pragma once
#include "data/formations/FormationData.h"

struct TableHeroAssist;

// What those who assist a formation add to it.
struct ArraySubProp {
  int addValue = 0;
  float percentValue = 0;  // 0.05: 5 %
};

namespace AssistBonuses {
Heroes AssistantsOf(const FormationData& formation, int arrayLevel);  // on the places that this level has opened
bool CheckHeroConditionIsUnlock(const HeroData& hero, const TableHeroAssist& row);
std::map<int, ArraySubProp> Of(const Heroes& assistants);  // by property
}
