/*
 * Lists the fragments that can be prayed for and belong to heroes the player has, or shows a text
 * if there are none.
 */
#include "features/union/prayer/UFDonatePage.h"

#include "features/union/prayer/PrayedFragment.h"
#include "queries/TableUnionInfoBlo.h"
#include "tables/TableItem.h"

static PageClass<UFDonatePage> ufDonatePageEntry{"UFDonatePage", PopUp};

void UFDonatePage::DoOpen() {
  QXPage::DoOpen();
  RefreshData();
}

void UFDonatePage::RefreshData() {
  const auto offered = All(TableUnionInfoBlo::GetAllUnionPrayFrag(),
                           [](const TableUnionPrayFrag& row) { return PrayedFragment(row.fragId).IsOfOwnHero(); });
  cell.Show(offered, [](DonateCell& shown, const TableUnionPrayFrag* row) {
    // The item needs no test here: IsOfOwnHero is false without one, so the filter above has
    // dropped such rows.
    const PrayedFragment fragment(row->fragId);
    shown.SetData(row->id, row->fragId, fragment.item->itemType, fragment.Owned());
  });
  emptyText.SetActive(offered.empty());
}
