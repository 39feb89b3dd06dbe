/*
 * Picks one property's gain out of a table string, and adds a grade to the common property row.
 */
#include "features/heroes/awake/AwakePropCell.h"

#include "base/Cells.h"

static Class<AwakePropCell> awakePropCellEntry{"AwakePropCell"};

std::string AwakePropCell::GainOf(std::string_view gains, int property) {
  // For "1,120;2,300" and property 2, the first pair is passed over and "+300" returned.
  for (const auto& [raised, gain] : Cells<int, std::string_view>(gains)) {
    if (raised == property) return fmt::format("+{}", gain);
  }
  return "";
}

void AwakePropCell::SetData(int property, const std::string& pinjiName, double cur, const std::string& gain) {
  Show(property, cur, gain);
  pinji = pinjiName;
}
