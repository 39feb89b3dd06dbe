/*
 * Fills one line with a value before and after an upgrade. Both public methods go through Show and
 * differ in the text on the right and in the colour row, which also decides whether the arrow is
 * seen.
 */
#include "features/equipment/upgrade/UpgradeTabListviewItem.h"

#include "base/Cells.h"
#include "tables/TableEquipUpdateConfig.h"

static Class<UpgradeTabListviewItem> upgradeTabListviewItemEntry{"UpgradeTabListviewItem"};

namespace {
enum DisplayRow { FullLevelText = 1, NormalColor = 2, FullLevelColor = 3 };

std::string_view Display(int row) {
  const auto* found = tableEquipUpdateConfigDao.GetById(row);
  return found ? found->value : "";
}
// Rounds down: 135.9 is shown as 135.
std::string Whole(double value) { return text::Of(ToInt<int64_t>(std::floor(value))); }
}

void UpgradeTabListviewItem::Refresh(const UpgradeTabListviewItemData& data) {
  Show(data, Whole(data.to), NormalColor);
}
void UpgradeTabListviewItem::RefreshFullLv(const UpgradeTabListviewItemData& data) {
  Show(data, std::string(Display(FullLevelText)), FullLevelColor);
}

void UpgradeTabListviewItem::Show(const UpgradeTabListviewItemData& data, const std::string& after, int colorRow) {
  icon = data.icon;
  nameText = data.name;
  fromNum = Whole(data.from);
  toNum = after;
  // At full level there is nothing to point to, so the arrow goes with the normal colour only.
  arrow->SetActive(colorRow == NormalColor);
  const auto parts = Numbers<float>(Display(colorRow), ";");
  if (parts.size() < 3) return;  // the outline's colours stay
  const Color color{parts[0], parts[1], parts[2], 1};
  fromNum->SetColor(color);
  toNum->SetColor(color);
}
