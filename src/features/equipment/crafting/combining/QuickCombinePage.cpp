/*
 * Applies the bulk combine to the item types it is opened with. DoOpen gathers their recipes into
 * kinds and a top level for Offer, WillBeUsed picks the cells to mark, and OnOneKeyCombine sends
 * the same choice of kinds and level to the server.
 */
#include "features/equipment/crafting/combining/QuickCombinePage.h"

#include "data/items/BagCell.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableItemCombine.h"

static PageClass<QuickCombinePage> quickCombinePageEntry{"QuickCombinePage", PopUp};

void QuickCombinePage::DoOpen() {
  QXPage::DoOpen();
  On(&QuickCombinePage::ReceivedItemQuickCombine);
  const auto args = Param<QuickCombineArgs>();
  bagScrollView = args.scrollView;
  std::vector<Kind> kinds;
  int topLevel = 1;
  for (const int type : args.types) {
    const auto rows = tableItemCombineDao.GetByOneIndex(type);
    // The first recipe's item lends the kind its name and picture; a type without recipes is not
    // offered.
    if (!rows.empty()) kinds.push_back({type, rows.front()->itemId});
    for (const auto* row : rows) topLevel = std::max(topLevel, HowMany(row->level));
  }
  Offer(T("AllTrainItemCombine"), T("AllTrainItemCombineIcon"), kinds, topLevel);
}

bool QuickCombinePage::WillBeUsed(const BagCell& cell) const {
  const auto* item = TableItemBlo::GetTableItem(cell.cellInfo->itemId);
  const auto* recipe = item ? tableItemCombineDao.GetById(item->combineId) : nullptr;
  if (!recipe || recipe->level > MaxCombineLevel()) return false;
  const auto needs = CommonMethod::ParseItemBase(recipe->needItems);
  // Each cell is judged alone: where 3 are needed, a stack of 2 is not marked, even if another
  // stack holds more.
  return std::ranges::count(ChosenKinds(), recipe->combineType) > 0 && !needs.empty() && cell.Count >= needs[0]->num;
}

Routine QuickCombinePage::OnOneKeyCombine() {
  const msg::CSItemQuickCombine request{.maxCombineLevel = MaxCombineLevel(), .combineTypes = ChosenKinds()};
  // Only a failed request restores the page here; after a reply, ShowRewards does it.
  if (!co_await Ask(request)) Restore();
}
