#include "features/heroes/awake/AwakePropCell.h"

#include "base/Cells.h"

static Class<AwakePropCell> awakePropCellEntry{"AwakePropCell"};

std::string AwakePropCell::GainOf(std::string_view gains, int property) {
  for (const auto& [raised, gain] : Cells<int, std::string_view>(gains)) {
    if (raised == property) return fmt::format("+{}", gain);
  }
  return "";
}

void AwakePropCell::SetData(const std::string& name, const std::string& iconName, const std::string& curPinjiName,
                            const std::string& nextPinjiName, const std::string& cur, const std::string& gain,
                            bool isLast) {
  Set(iconName, name, cur, isLast || gain.empty() ? "" : "+" + gain);
  pinji = curPinjiName;
  nextPinji = nextPinjiName;
}
