#include "features/bag/recycling/RecyclePage.h"

#include "data/Events.h"
#include "features/bag/BagInfinityCell.h"
#include "features/bag/Events.h"
#include "features/bag/ItemTipsPage.h"
#include "features/bag/recycling/RecycleCellItem.h"
#include "protocol/equipment.h"

static PageClass<RecyclePage> recyclePageEntry{"RecyclePage"};

static constexpr int binType = msg::BagType::COMMON_RECYCLING;

void RecyclePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::FreshRecycle, &RecyclePage::RefreshList);
  On(CommonEvent::BagUpdateContainer, &RecyclePage::UpdateCommonData);
  ClearSelectAll();
  RefreshLeftBagList();
  RefreshRightBagList();
}

void RecyclePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  BagLogic::Instance().ClearDict();
}

void RecyclePage::RefreshLeftBagList() {
  const auto* bin = Bag().GetItemContainer(binType);
  const bool isEmpty = !bin || !bin->AnyFill();
  emptyLeft->SetActive(isEmpty);
  ShowCells<RecycleCellItem>(*leftList, isEmpty ? BagData::Cells() : bin->indexCell,
                             [](RecycleCellItem& view, const auto& cell) {
                               view.node.SetActive(cell != nullptr);
                               if (cell) view.UpdateRecycleCell(cell, BagSide::LeftSide);
                             });
}

void RecyclePage::RefreshRightBagList() {
  constexpr int leastRows = 4;
  const auto cells = Bag().GetNormalHaveRecycleItemList();
  BagLogic::Instance().InitDict(cells);
  emptyRight->SetActive(cells.empty());
  ShowCells<RecycleCellItem>(
      *rightList, cells,
      [](RecycleCellItem& view, const auto& cell) { view.UpdateRecycleCell(cell, BagSide::RightSide); }, leastRows);
}

// Shows where more is to be found.
void RecyclePage::OnScrollChange(Vec2 position) {
  const bool isAtTop = position.y >= 1;
  pointUp->SetActive(isAtTop);
  pointDown->SetActive(!isAtTop);
}

// News of the bag drops all marks: what they meant may have moved.
void RecyclePage::UpdateCommonData(const BagData::Cells& cells) {
  if (cells.empty()) return;
  if (cells.front()->bagType == binType) {
    RefreshLeftBagList();
  } else {
    RefreshRightBagList();
  }
}

// All known equipment of the lowest quality.
void RecyclePage::SetTopSelectObj(bool isOn) {
  for (auto& [key, unit] : BagLogic::Instance().GetCellUnit()) {
    const BagCell& cell = *unit.cellData;
    const bool isKnown = !cell.item->equip || cell.IsIdentified();
    if (cell.IsEquipment() && isKnown && cell.cellInfo->quality == 1) unit.select = isOn && cell.cellInfo->canRecycle;
  }
  RefreshList();
}

void RecyclePage::ClearSelectAll() { selectAll->SetQuiet(false); }

std::vector<CellUnit*> RecyclePage::GetSelectList() {
  std::vector<CellUnit*> selected;
  for (auto& [key, unit] : BagLogic::Instance().GetCellUnit()) {
    unit.select = unit.select && unit.cellData->isFill;
    if (unit.select) selected.push_back(&unit);
  }
  return selected;
}

RecyclePage::Sale RecyclePage::GetSendMsg() {
  Sale sale;
  OrderedMap<std::string, int64_t> coins;
  for (const auto* unit : GetSelectList()) {
    const BagCell& cell = *unit->cellData;
    sale.cells.push_back(unit->cellData);
    coins[cell.cellInfo->recycleString] += int64_t{cell.cellInfo->recyclePrice} * cell.Count;
  }
  std::vector<std::string> sums;
  for (const auto& [coin, sum] : coins) sums.push_back(fmt::format("{} {}", sum, coin));
  sale.coinContent = text::Join(sums, ", ");
  return sale;
}

RecyclePage::Value RecyclePage::GetCautions() {
  Value value;
  for (const auto* unit : GetSelectList()) {
    const BagCell& cell = *unit->cellData;
    if (!cell.cellInfo->canRecycle) continue;
    const bool isHigh = cell.cellInfo->quality >= 4, isEquipment = cell.IsEquipment();
    value.isHigh = value.isHigh || isHigh;
    value.isOfHeroes = value.isOfHeroes || (!isHigh && isEquipment && cell.cellInfo->quality == 2);
    value.hasGems =
        value.hasGems || (isEquipment && cell.item->equip && ItemTipsPage::CheckHole(cell.item->equip->holes));
  }
  return value;
}

std::string RecyclePage::Value::Text() const {
  std::vector<std::string> words;
  if (isHigh) words.push_back(T("BagRecycleHightItem"));
  if (isOfHeroes) words.push_back(T("BagRecycleHeroEqiup"));
  if (hasGems) words.push_back(T("BagRecycleHeroGam"));
  return text::Join(words, "、");
}

Routine RecyclePage::Recycle() {
  if (GetSelectList().empty()) co_return Tip(T("recycleNoitemSelected"));
  if (const std::string value = GetCautions().Text(); !value.empty()) {
    const MessageBox question{
        .title = T("recycleTitle"), .content = T("BagRecycleTipContent", value), .boxType = BoxType::TwoButtom};
    if (!co_await Confirm(question)) co_return;
  }
  const Sale sale = GetSendMsg();  // the bag may have changed while the player thought
  if (sale.cells.empty()) co_return;
  const auto reply = co_await BagLogic::SendSellCell(sale.cells);
  if (!reply || reply->result != BagLogic::Done) co_return;
  Tip(T("recycleGet", sale.coinContent));
  for (auto* unit : GetSelectList()) unit->select = false;
  ClearSelectAll();
  RefreshList();
}
