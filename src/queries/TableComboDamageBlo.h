#pragma once
#include "base/Find.h"
#include "tables/TableComboDamage.h"

struct TableComboDamageBlo {
  static double GetComboDamageAdd(int combo) {  // the first band below the count, in the file's order
    const auto* band = Find(tableComboDamageDao, [&](const TableComboDamage& row) { return row.Combo < combo; });
    return FieldOr(band, &TableComboDamage::Damage, 0);
  }
};
