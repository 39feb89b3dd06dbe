/*
 * Filters a list of units down to those that one hide type names, by camp, by identity or by their
 * place on the grid relative to the target. The list is passed by value and thinned out in place,
 * so the caller's own list stays as it was and the order is kept.
 */
#include "battle/attacks/SkillHideLogicTools.h"

#include "base/Find.h"
#include "battle/units/BattleHero.h"

namespace {
struct HideDirection {
  UltimateHideTypeEnum type;
  int col, row;  // one step
  bool isWide;   // else only in line with the target
};
constexpr HideDirection hideDirections[] = {
    {UltimateHideTypeEnum::Target_Forward, -1, 0, false},    {UltimateHideTypeEnum::Target_Backward, 1, 0, false},
    {UltimateHideTypeEnum::Target_Leftward, 0, 1, false},    {UltimateHideTypeEnum::Target_Rightward, 0, -1, false},
    {UltimateHideTypeEnum::Target_Forward_Col, -1, 0, true}, {UltimateHideTypeEnum::Target_Backward_Col, 1, 0, true},
    {UltimateHideTypeEnum::Target_Leftward_Row, 0, 1, true}, {UltimateHideTypeEnum::Target_Rightward_Row, 0, -1, true},
};
}

std::vector<BattleHero*> SkillHideLogicTools::CalcAllHideUnits(const BattleHero& source, const BattleHero* mainTarget,
                                                               std::vector<BattleHero*> allHeros, int selectType,
                                                               int selectBlockNum, int selectNum) {
  using enum UltimateHideTypeEnum;
  const UltimateHideTypeEnum type{selectType};
  const HideDirection* direction = Find(hideDirections, &HideDirection::type, type);
  const auto isChosen = [&](const BattleHero* unit) {
    if (type == Target_Self) return unit == mainTarget;
    // Target_Self is settled above, so a main target is picked even if dead; from here on the dead
    // and the source drop out.
    if (!unit->isAlive || unit == &source) return false;
    if (type == Source_AllHide) return unit->camp == source.camp;
    if (type == Ememy_Camp_AllHide) return unit->camp != source.camp && unit != mainTarget;
    if (!mainTarget || unit->camp != mainTarget->camp) return false;
    if (!direction) return type == Target_AllHide && unit != mainTarget;
    const int cols = unit->fPosition.col - mainTarget->fPosition.col;
    const int rows = unit->fPosition.row - mainTarget->fPosition.row;
    // With Target_Forward, a target in column 4, selectBlockNum 1 and selectNum 2, a unit in
    // column 2 of the same row has along = 2 and is taken, as is column 1; column 3 is passed
    // over.
    const int along = cols * direction->col + rows * direction->row, aside = direction->col ? rows : cols;
    return (direction->isWide || aside == 0) && along > selectBlockNum && along <= selectBlockNum + selectNum;
  };
  std::erase_if(allHeros, std::not_fn(isChosen));
  return allHeros;
}
