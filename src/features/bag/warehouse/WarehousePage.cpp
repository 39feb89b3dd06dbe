#include "features/bag/warehouse/WarehousePage.h"

#include "data/Events.h"
#include "features/bag/BagInfinityCell.h"
#include "features/bag/BagLogic.h"
#include "features/bag/warehouse/WarehouseCellItem.h"
#include "ui/red_points/RedPointComponent.h"

static Class<WarehourseBigCell> warehourseBigCellEntry{"WarehourseBigCell"};
static PageClass<WarehousePage> warehousePageEntry{"WarehousePage", {.sleeps = true}};

static bool IsStorage(int bagType) {
  return bagType >= msg::BagType::COMMON_STORAGE_ONE && bagType <= msg::BagType::COMMON_STORAGE_FIVE;
}

void WarehourseBigCell::RefreshLeftBagList(int type, WarehousePage& page) {
  bagType = type;
  ShowCells<WarehouseCellItem>(*cells, Bag().CellsOf(type), [&page](WarehouseCellItem& view, const auto& cell) {
    view.node.SetActive(cell != nullptr);
    if (cell) view.SetWarehourseCell(cell, BagSide::LeftSide, page);
  });
}

void WarehousePage::OnCreate() {
  houseMove->node.Add<DragListenerHelper>();
  houseMove->scrollAction = {this, &WarehousePage::ShowPlace};
  housePanel->page = *this;
  PinRedPoint(auditBtn->node, msg::RedPointType::CURRENCY);
}

void WarehousePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::BagUpdateContainer, &WarehousePage::UpdateCommonData);
  RefreshRightBagList();
  housePanel->RefreshPanel(false);
  mask->node.SetActive(false);
  RefreshLeftBagList({});
  houseMove->StartTweenDirector(0);
}

void WarehousePage::ShowPlace(int index) {
  _curLeftBagType = msg::BagType::COMMON_STORAGE_ONE + index;
  wareText = WarehousePanel::NameOf(_curLeftBagType);
}

void WarehousePage::ClickWarehousePanel() {
  const bool opens = !housePanel->IsOpen();
  housePanel->Show(opens);
  mask->node.SetActive(opens);
  arrow->SetLocalEuler({0, 0, opens ? 180.f : 0.f});
}

void WarehousePage::RefreshLeftBagList(Callback<void()> after) {
  const auto open = All(Bag().GetWareHouseList(), [](int type) { return Bag().IsContainerOpen(type); });
  block.Show(open, [this](WarehourseBigCell& storage, int type) { storage.RefreshLeftBagList(type, *this); });
  Run(WhenInPlace(std::move(after)));
}

// A new storage has its place in the strip only after some frames.
Routine WarehousePage::WhenInPlace(Callback<void()> then) {
  co_await Frames{3};
  then();
}

void WarehousePage::RefreshRightBagList() {
  constexpr int leastRows = 4;
  const auto cells = Bag().GetNormalHaveItemList();
  emptyBag->SetActive(cells.empty());
  ShowCells<WarehouseCellItem>(
      *bagList, cells,
      [this](WarehouseCellItem& view, const auto& cell) { view.SetWarehourseCell(cell, BagSide::RightSide, *this); },
      leastRows);
}

void WarehousePage::UpdateCommonData(const BagData::Cells& cells) {
  if (cells.empty()) return;
  const int changed = cells.front()->bagType;
  if (!IsStorage(changed)) return RefreshRightBagList();
  for (const auto& storage : block.Shown())
    if (storage->bagType == changed) storage->RefreshLeftBagList(changed, *this);
}

// The cells come as the bag's news.
Routine WarehousePage::Sort(int bagType) {
  if (!cdCommponent->CanClick()) co_return Tip(T("storageSortCDTips"));
  cdCommponent->ResetCD();
  co_await BagLogic::SendSortContainer(bagType, BagLogic::ByButton);
}
