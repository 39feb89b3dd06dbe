#pragma once
#include "data/heroes/EquipData.h"

enum class CompareType {
  Equiped,     // something to wear, and what the hero wears in its place
  ReIdentity,  // a piece before and after its properties were rolled anew
  Preset       // something to put into a preset, and what is there
};

struct EquipComparePageParam {
  std::shared_ptr<EquipData> leftData{}, rightData{};  // the candidate; what it is held against
  int64_t heroGuid = -1;
  CompareType type = CompareType::Equiped;
};
