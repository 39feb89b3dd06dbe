#pragma once
#include "battle/BattleDisplay.h"

// Where things stand on the field, from its centre: x runs from the left camp to the right one, z across.
// Offsets are given for the left camp.
struct ViewPositionCalc {
  static float GetPositionScale();
  static float GetCenterPos2FightPosSpace();  // to a front line
  static float GetFightBlockXLength() { return 2 * GetPositionScale(); }
  static float GetFightBlockZLength() { return 2 * GetPositionScale(); }

  static Vec3 GetPositionByFpId(int fpId, FightCampEnum camp);
  static Vec3 GetPositionByRowAndCol(int row, int col, FightCampEnum camp);
  static Vec3 GetCampCenterPosition(FightCampEnum camp, Vec3 offset = {});      // on its first row
  static Vec3 GetPositionFormCampCenter(FightCampEnum camp, Vec3 offset = {});  // on its middle row
};
