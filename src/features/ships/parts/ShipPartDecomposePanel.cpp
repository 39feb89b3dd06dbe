/*
 * Fills the panel for taking one part apart and sends the request for it. SetData keeps the table
 * row in dict and starts the count at 1. From then on SetNum limits each wanted count and
 * UpdateCostInfo stores and shows it, so the button sends the number on screen.
 */
#include "features/ships/parts/ShipPartDecomposePanel.h"

#include "features/ships/parts/ShipParts.h"
#include "network/Talk.h"
#include "protocol/crafting.h"
#include "queries/TableItemBlo.h"
#include "tables/TableLifeSkillDecompose.h"
#include "tables/TableTextBlo.h"

static Class<DecomposeShipMaterialCell> decomposeShipMaterialCellEntry{"DecomposeShipMaterialCell"};
static Class<ShipPartDecomposePanel> shipPartDecomposePanelEntry{"ShipPartDecomposePanel"};

void DecomposeShipMaterialCell::SetData(const msg::ItemBase& reward) {
  icon = reward;
  if (const auto* row = TableItemBlo::GetTableItem(reward.id)) nameText = std::string(row->name);
}

void ShipPartDecomposePanel::SetData(const TableLifeSkillDecompose& row) {
  dict = &row;
  const auto* part = TableItemBlo::GetTableItem(row.itemId);
  node.SetActive(part);
  if (!part) return;
  item->Refresh(msg::ItemBase{.id = row.itemId, .type = msg::ItemBaseType::ITEM}, CommonIcon::NoCount, true);
  itemName = std::string(part->name);
  itemDesc = TableTextBlo::TransferText(part->intro);
  const auto fill = [](DecomposeShipMaterialCell& cell, const auto& entry) { cell.SetData(*entry); };
  const ItemList mayCome = CommonMethod::ParseItemBase(row.randomReward);
  reward.Show(CommonMethod::ParseItemBase(row.rewards), fill);
  randomReward.Show(mayCome, fill);
  randomPart.SetActive(!mayCome.empty());
  UpdateCostInfo(1);
}

void ShipPartDecomposePanel::UpdateCostInfo(int count) {
  if (!dict) return;
  // The count is stored before the texts are written, and the button later sends this stored
  // value, not the text.
  useItemCount = count;
  numText = count;
  // Widened to 64 bits before multiplying, so a large reward times a large count can't overflow an
  // int.
  expText = int64_t{dict->addExp} * count;
  energyText = int64_t{dict->costEnergy} * count;
}

void ShipPartDecomposePanel::SetNum(int count) {
  if (!dict) return;
  // At least 1 even when the player owns none, since std::clamp needs its upper bound not below
  // the lower. With 7 owned and 5 chosen, ten more asks for 15 and gives 7.
  const int64_t most = std::max<int64_t>(ShipParts::CountOf(dict->itemId), 1);
  UpdateCostInfo(static_cast<int>(std::clamp<int64_t>(count, 1, most)));
}

void ShipPartDecomposePanel::OnClickDecomposeBtn() {
  if (dict) Ask(msg::CSDecomposeItem{.targetId = dict->id, .num = useItemCount});
}

template ClassInfo& ClassInfo::Of<ShipPartDecomposePanel>();
