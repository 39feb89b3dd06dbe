#pragma once
#include "tables/ItemStrings.h"

struct TableLifeSkillDecompose;

// What "MakeDecomposeltemPage" takes apart.
struct DecmItemParams {
  ItemList needItems = {};
  const TableLifeSkillDecompose* data = nullptr;
};
