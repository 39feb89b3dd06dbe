#include "features/bag/BagLogic.h"

#include "base/Find.h"
#include "data/items/BagCell.h"

Reply<msg::SCUseItem> BagLogic::SendUseCellMessage(const BagCell& cell, int count, std::vector<std::string> params) {
  msg::CSUseItem use{.bagType = cell.bagType, .index = cell.Index, .count = count};
  use.commonParams.assign(params.begin(), params.end());
  return Ask(std::move(use));
}
Reply<msg::SCUseItem> BagLogic::SendUseCellMessage(int itemId, int count) {
  return Ask(msg::CSUseItem{.index = -1, .itemId = itemId, .count = count});
}

Reply<msg::SCSortItemContainer> BagLogic::SendSortContainer(int bagType, int sortType) {
  return Ask(msg::CSSortItemContainer{.sortType = sortType, .bagType = bagType});
}

Reply<msg::SCItemSellRepair> BagLogic::SendSellCell(const std::vector<std::shared_ptr<BagCell>>& cells) {
  msg::CSItemSellRepair sale;
  for (const auto& cell : cells) {
    auto bag = Find(sale.items, &msg::ItemRecycleData::bagType, cell->bagType);
    if (!bag) bag = sale.items.emplace_back(msg::ItemRecycleData{.bagType = cell->bagType});
    bag->indexs.push_back(cell->Index);
  }
  return Ask(std::move(sale));
}

Reply<msg::SCCellMove> BagLogic::SendCellMoveMessage(const BagCell& cell, int targetBagType, int targetIndex) {
  return Ask(msg::CSCellMove{.fromCellData = msg::CellOperation{.bagType = cell.bagType, .index = cell.Index},
                             .toCellData = msg::CellOperation{.bagType = targetBagType, .index = targetIndex}});
}
Reply<msg::SCItemBind> BagLogic::SendItemBind(const BagCell& cell) {
  return Ask(msg::CSItemBind{.cellData = msg::CellOperation{.bagType = cell.bagType, .index = cell.Index}});
}
Reply<msg::SCCellBuy> BagLogic::SendBuyMessage(int bagType, int count) {
  return Ask(msg::CSCellBuy{.bagType = bagType, .count = count});
}
Reply<msg::SCBuyStorage> BagLogic::SendBuyStorage(int bagType) { return Ask(msg::CSBuyStorage{.bagType = bagType}); }

void BagLogic::InitDict(const std::vector<std::shared_ptr<BagCell>>& cells) {
  marks.clear();
  for (const auto& cell : cells) marks[cell->key] = false;
}
bool BagLogic::GetCellUnit(const std::string& key) const {
  const auto mark = marks.find(key);
  return mark != marks.end() && mark->second;
}
void BagLogic::SetCellToggle(const std::string& key, bool isSelected) {
  if (const auto mark = marks.find(key); mark != marks.end()) mark->second = isSelected;
}
