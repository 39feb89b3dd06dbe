/*
 * Shows what the sea may yield. Available parses the reward texts into one sorted list, and DoOpen
 * makes a cell for each item of the list it was given.
 */
#include "features/sea_treasure/page/SeaTreasurePreviewPage.h"

#include "data/items/ItemLooks.h"
#include "queries/TableSeaTreasureBlo.h"

static const PageClass<SeaTreasurePreviewPage> seaTreasurePreviewPageEntry{"SeaTreasurePreviewPage", PopUp};
static const Class<STPriviewItem> treasurePreviewItemEntry{"STPriviewItem"};

SeaTreasurePreviewParam SeaTreasurePreviewPage::Sample() { return Available(); }

SeaTreasurePreviewParam SeaTreasurePreviewPage::Available() {
  SeaTreasurePreviewParam found;
  // One text may hold several items. They are appended as they come, and an item named twice stays
  // twice.
  for (const auto text : TableSeaTreasureBlo::GetRewardsAvailable()) {
    std::ranges::copy(CommonMethod::ParseItemBase(text), std::back_inserter(found.previewItems));
  }
  // Highest id first: 3, 9, 5 becomes 9, 5, 3. Equal ids keep the order in which they were read.
  std::ranges::stable_sort(found.previewItems, std::greater(), [](const auto& item) { return int{item->id}; });
  return found;
}

void SeaTreasurePreviewPage::DoOpen() {
  QXPage::DoOpen();
  item.Show(Param<Parameter>().previewItems, [](STPriviewItem& cell, const auto& each) { cell.Init(*each); });
}

void STPriviewItem::Init(const msg::ItemBase& item) {
  icon = item;
  itemName = CommonMethod::GetCommonName(item.id, item.type);
}
