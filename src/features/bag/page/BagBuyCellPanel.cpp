/*
 * Offers the locked room of a bag as a cell, a row or everything, and hands the choice on.
 * OpenPanel prices the sections through GetPrice and keeps the results in offers, each at the
 * index of its toggle in objs. Confire finds the toggle that is shown and on, and sends its offer
 * in an event with a callback; the panel closes when that callback is called.
 */
#include "features/bag/page/BagBuyCellPanel.h"

#include "data/items/BagData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableBagConfigBlo.h"
#include "ui/boxes/Confirm.h"

static Class<BagBuyCellPanel> bagBuyCellPanelEntry{"BagBuyCellPanel"};

void BagBuyCellPanel::OpenPanel(const std::shared_ptr<BagCell>& cell) {
  bagCell = cell;
  const std::string coin = TableBagConfigBlo::GetBagCellPriceText(cell->bagType, cell->Index);
  constexpr int shortRow = 3;  // is no bargain
  for (int i = 0; i < std::min(objs.Count(), 3); ++i) {
    offers[i] = GetPrice(cell->bagType, i);
    // A row of 3 cells is hidden and a row of 4 is offered. A price of 0 hides any of the three.
    const bool isOffered = offers[i].price > 0 && (i != OneRow || offers[i].count > shortRow);
    objs[i].node.SetActive(isOffered);
    objs[i].toggle->SetQuiet(i == 0);
    objs[i].text = T(fmt::format("bagCellBuy{}", i), T("bagCellBuyCast", fmt::format("{} {}", offers[i].price, coin)));
  }
  node.SetActive(true);
}

// With no cells left the loop adds nothing, and the price of 0 keeps OpenPanel from offering the
// section.
BagBuyCellPanel::Offer BagBuyCellPanel::GetPrice(int bagType, int section) {
  auto cells = section == AllCells ? Bag().GetLockCellByBagType(bagType) : Bag().GetRowCells(bagType);
  if (section == OneCell) cells.resize(std::min<size_t>(cells.size(), 1));
  const auto count = static_cast<int>(cells.size());
  const auto price = [&](const auto& cell) -> int64_t {
    return TableBagConfigBlo::GetBagCellPrice(bagType, cell->Index);
  };
  int64_t sum = 0;
  for (const auto& cell : cells) {
    const int64_t one = price(section == AllCells ? cell : cells.front());  // a row costs as much as its first cell
    // One cell without a price voids the whole offer, instead of being counted as free.
    if (one <= 0) return {};
    sum += one;
  }
  // A row gets the reduced price whatever its length, all cells only from 5 on. Five cells at 100
  // with a rowOffer of 0.8 cost 400; without a readable rowOffer they cost the full 500.
  const bool isBulk = section == OneRow || (section == AllCells && count >= 5);
  const auto* row = TableBagConfigBlo::GetTableData(bagType);
  const double factor = isBulk && row ? text::ParseOr(row->rowOffer, 1.0) : 1;
  return {ToInt<int64_t>(Round(factor * static_cast<double>(sum))), count};
}

void BagBuyCellPanel::Confire() {
  const auto chosen =
      std::ranges::find_if(objs, [](const auto& choice) { return choice->node.Active() && choice->toggle->On(); });
  // Nothing to buy when no visible offer is switched on; the panel stays open.
  if (chosen == objs.end()) return;
  const Offer offer = offers[static_cast<size_t>(chosen - objs.begin())];
  // The answer may come after the panel is gone: the tip is still shown, and only closing needs
  // the panel.
  const Callback<void(int)> bought = [panel = Handle<BagBuyCellPanel>(*this)](int result) {
    if (result == BagLogic::Done) Tip(T("BagLockOver"));
    if (panel) panel->Close();
  };
  EventManager::TriggerEvent(CommonEvent::BagBuyClickConfire, bagCell, offer.price, offer.count, bought);
}

void BagBuyCellPanel::Close() { node.SetActive(false); }
