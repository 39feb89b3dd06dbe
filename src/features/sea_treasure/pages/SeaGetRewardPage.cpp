/*
 * Asks the server on opening for what the hunt has gathered, and lays the reply out in rows of
 * three. The handler is registered before the question goes out. The notice for an empty haul
 * stays hidden until the reply shows that there is nothing.
 */
#include "features/sea_treasure/pages/SeaGetRewardPage.h"

#include "protocol/sea_treasure.h"
#include "queries/TableItemBlo.h"

static const Class<SeaGetRewardCell> seaGetRewardCellEntry{"SeaGetRewardCell"};
static const PageClass<SeaGetRewardPage> seaGetRewardPageEntry{"SeaGetRewardPage", PopUp};

void SeaGetRewardCell::SetRewardCell(std::span<const msg::Ref<msg::ItemBase>> items) {
  for (int i = 0; i < itemIcons.Count(); ++i) {
    // A short last row leaves icons over, and these are switched off. An item without a table row
    // keeps its icon but shows no name.
    const bool isThere = i < std::ssize(items);
    const auto* row = isThere ? TableItemBlo::GetTableItem(items[static_cast<size_t>(i)]->id) : nullptr;
    itemIcons[i].node.SetActive(isThere);
    itemName[i].node.SetActive(row != nullptr);
    if (isThere) itemIcons[i].SetMain(*items[static_cast<size_t>(i)]);
    if (row) itemName[i].SetText(std::string(row->name));
  }
}

void SeaGetRewardPage::DoOpen() {
  QXPage::DoOpen();
  nothing.SetActive(false);
  On(&SeaGetRewardPage::Show);
  Ask(msg::CSGetTempReward{});
}

void SeaGetRewardPage::Show(const msg::SCGetTempReward& reply) {
  constexpr size_t inRow = 3;
  const std::span all(reply.getResources);
  std::vector<std::span<const msg::Ref<msg::ItemBase>>> rows;
  // Seven things make rows of 3, 3 and 1. The rows are views into the reply, not copies.
  for (size_t i = 0; i < all.size(); i += inRow) rows.push_back(all.subspan(i, std::min(inRow, all.size() - i)));
  nothing.SetActive(rows.empty());
  itemCell.Show(rows, [](SeaGetRewardCell& cell, const auto& items) { cell.SetRewardCell(items); });
}
