#pragma once
#include <vector>

class BattleHero;

// clang-format off
enum class UltimateHideTypeEnum {
  Target_AllHide = -1, Target_Forward, Target_Backward, Target_Leftward, Target_Rightward, Target_Self, Source_AllHide,
  Ememy_Camp_AllHide, Target_Forward_Col, Target_Backward_Col, Target_Leftward_Row, Target_Rightward_Row
};
// clang-format on

// Picks the units that would stand in the way of a skill's shot.
struct SkillHideLogicTools {
  // In a direction from the target, `selectBlockNum` places are passed over and the next `selectNum` are taken.
  static std::vector<BattleHero*> CalcAllHideUnits(const BattleHero& source, const BattleHero* mainTarget,
                                                   std::vector<BattleHero*> allHeros, int selectType,
                                                   int selectBlockNum, int selectNum);
};
