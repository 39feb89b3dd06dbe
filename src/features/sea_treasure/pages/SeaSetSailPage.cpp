/*
 * Shows what a voyage gained as icons and what it lost as lines of name and count, both from the
 * page's parameter. The block of losses is hidden when there are none.
 */
#include "features/sea_treasure/pages/SeaSetSailPage.h"

#include "queries/TableItemBlo.h"

static const Class<SeaSetSailLoss> seaSetSailLossEntry{"SeaSetSailLoss"};
static const PageClass<SeaSetSailPage> seaSetSailPageEntry{"SeaSetSailPage", PopUp};

SeaSetSailArgs SeaSetSailPage::Sample() {
  return {CommonMethod::ParseItemBase("5,0,2000;1001,212001,5"),
          CommonMethod::ParseItemBase("1001,211002,4;1001,211001,2")};
}

void SeaSetSailPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  itemIcon.Show(param.GotRewards, [](CommonIcon& icon, const auto& item) { icon.SetMain(*item); });
  losses.SetActive(!param.lostRewards.empty());
  lostItem.Show(param.lostRewards, [](SeaSetSailLoss& line, const auto& item) {
    const auto* row = TableItemBlo::GetTableItem(item->id);
    line.Title = row ? std::string(row->name) : "";
    // A loss of 5 reads "-5". An item without a table row leaves both texts blank, so no number
    // stands without a name.
    line.Num = row ? fmt::format("-{}", int64_t{item->num}) : "";
  });
}
