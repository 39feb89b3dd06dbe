#pragma once
#include "tables/ItemStrings.h"

struct TableLifeSkillDecompose;

// What "MakeDecomposeltemPage" takes apart: `count` times at most.
struct DecmItemParams {
  ItemList needItems = {};
  const TableLifeSkillDecompose* data = nullptr;
  int count = 0;
};
