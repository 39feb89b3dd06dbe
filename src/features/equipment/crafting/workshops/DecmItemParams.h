#pragma once
#include "data/common/ItemStrings.h"

struct TableLifeSkillDecompose;

// What "MakeDecomposeltemPage" takes apart: `count` times at most.
struct DecmItemParams {
  ItemList needItems = {};
  const TableLifeSkillDecompose* data = nullptr;
  int count = 0;
};
