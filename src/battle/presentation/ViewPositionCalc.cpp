/*
 * Turns formation slots into points on the field, with the scale and the gap to the centre read
 * from the current map's table row. A slot id gives a row and column, and those give the point.
 * Camp centres are the mean of two such points plus an offset.
 */
#include "battle/presentation/ViewPositionCalc.h"

#include "battle/FPosition.h"
#include "battle/units/Battlefield.h"
#include "queries/TableSceneFightBlo.h"

namespace {
float GroundValueOr(float TableSceneFight::* column, float usual) {
  // A missing row and a value of 0 or less both lead to the usual value.
  const float value = FieldOr(TableSceneFightBlo::GetTableSceneFight(Battlefield::MapId()), column, 0);
  return value > 0 ? value : usual;
}

Vec3 BetweenSlots(int first, int second, FightCampEnum camp, Vec3 offset) {
  if (camp == FightCampEnum::Right) offset.x = -offset.x;
  const Vec3 sum = ViewPositionCalc::GetPositionByFpId(first, camp) + ViewPositionCalc::GetPositionByFpId(second, camp);
  return sum / 2 + offset;
}
}

float ViewPositionCalc::GetPositionScale() { return GroundValueOr(&TableSceneFight::PositionScale, 1); }
float ViewPositionCalc::GetCenterPos2FightPosSpace() { return GroundValueOr(&TableSceneFight::CPosToFPosSpace, 4); }

Vec3 ViewPositionCalc::GetPositionByFpId(int fpId, FightCampEnum camp) {
  const FPosition slot(fpId);
  return GetPositionByRowAndCol(slot.row, slot.col, camp);
}

Vec3 ViewPositionCalc::GetPositionByRowAndCol(int row, int col, FightCampEnum camp) {
  const float back = GetCenterPos2FightPosSpace() + GetFightBlockXLength() * col;
  // With scale 1 and gap 4, column 1 lies at x -6 for the left camp and 6 for the right; rows 0, 1
  // and 2 lie at z 2, 0 and -2.
  return {camp == FightCampEnum::Left ? -back : back, 0, 2 - GetFightBlockZLength() * row};
}

Vec3 ViewPositionCalc::GetCampCenterPosition(FightCampEnum camp, Vec3 offset) {
  return BetweenSlots(4, 7, camp, offset);
}

Vec3 ViewPositionCalc::GetPositionFormCampCenter(FightCampEnum camp, Vec3 offset) {
  return BetweenSlots(4, 9, camp, offset);
}
