#include "features/bag/warehouse/WarehousePanel.h"

#include "data/items/BagData.h"
#include "features/bag/Events.h"
#include "features/bag/warehouse/WarehousePage.h"

static Class<WarehousePanelCell> warehousePanelCellEntry{"WarehousePanelCell"};
static Class<WarehousePanel> warehousePanelEntry{"WarehousePanel"};

void WarehousePanelCell::SetData(int type, bool isOpen, Callback<void(int bagType)> clicked) {
  bagType = type;
  onClick = std::move(clicked);
  text = WarehousePanel::NameOf(type);
  lockObj->SetActive(!isOpen);
}

std::string WarehousePanel::NameOf(int bagType) { return T(fmt::format("warehouse{}", bagType)); }

void WarehousePanel::RefreshPanel(bool isOpen) {
  std::vector<int> shown = Bag().GetWareHouseList();
  std::ranges::sort(shown);
  const auto next = std::ranges::find_if(shown, [](int type) { return !Bag().IsContainerOpen(type); });
  if (next != shown.end()) shown.erase(next + 1, shown.end());
  entry.Show(shown, [this](WarehousePanelCell& cell, int type) {
    cell.SetData(type, Bag().IsContainerOpen(type), {this, &WarehousePanel::ClickItem});
  });
  Show(isOpen);
}

void WarehousePanel::ClickItem(int bagType) {
  if (!page) return;
  if (!Bag().IsContainerOpen(bagType))
    return EventManager::TriggerEvent(CommonEvent::WareHourseBuyClick, bagType, page.Get(), this);
  page->ClickWarehousePanel();
  page->ShowStorage(bagType);
}

void WarehousePanel::ClickItemCe(int bagType) {
  if (!Bag().IsContainerOpen(bagType)) return Log::Error("仓库未开启");
  if (page) page->ShowStorage(bagType);
}
