#pragma once
#include "features/sea_treasure/units/STUnitBase.h"

enum class STBoxType { Copper = 1, Silver, Gold };

// A chest that floats on the sea.
class STBoxUnit : public STUnitBase {
 public:
  STBoxUnit(int positionId, STBoxType boxType, STObjBehaviourBase& view)
      : STUnitBase(STUnitType::Box, positionId, view), BoxType(boxType) {}

  const STBoxType BoxType;
};
