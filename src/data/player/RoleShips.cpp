#include "base/Parse.h"
#include "base/Text.h"
#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "queries/TablePlayerDealBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"

void PlayerRoleData::SetData(const std::vector<msg::Ref<msg::ShipInfo>>& ships) {
  allShips.clear();
  for (const auto& info : ships) {
    if (auto ship = ShipData::CreateShipData(info->shipId, &*info)) allShips.push_back(std::move(ship));
  }
}

void PlayerRoleData::UpdateShipData(const msg::ShipInfo& info) {
  if (const auto ship = GetShipDataByGuid(info.guid)) return ship->Refresh(info);
  if (auto ship = ShipData::CreateShipData(info.shipId, &info)) allShips.push_back(std::move(ship));
}

void PlayerRoleData::SyncShips(const msg::SCSyncShipInfos& sync) {
  enum { Add, Delete, Refresh };
  if (sync.operation == Add) AddShip(sync.infos);
  if (sync.operation == Delete) DeleteShip(sync.infos);
  if (sync.operation == Refresh) RefreshShip(sync.infos);
  EventManager::TriggerEvent(CommonEvent::OnSCSyncShipInfo);
}

void PlayerRoleData::AddShip(const std::vector<msg::Ref<msg::ShipInfo>>& infos) {
  for (const auto& info : infos) UpdateShipData(*info);
}

void PlayerRoleData::DeleteShip(const std::vector<msg::Ref<msg::ShipInfo>>& infos) {
  std::erase_if(allShips, [&](const auto& ship) { return bool(Find(infos, &msg::ShipInfo::guid, ship->guid)); });
}

void PlayerRoleData::RefreshShip(const std::vector<msg::Ref<msg::ShipInfo>>& infos) {
  for (const auto& info : infos) {
    if (const auto ship = GetShipDataByGuid(info->guid)) ship->Refresh(*info);
  }
}

std::shared_ptr<ShipData> PlayerRoleData::GetFleetShipDataById(int shipId) const {
  return Find(allShips, [&](const ShipData& ship) { return ship.shipId == shipId && ship.IsSelect(); });
}
std::vector<std::shared_ptr<ShipData>> PlayerRoleData::GetCanSetFleetShipId(int shipId) const {
  return All(allShips, [&](const ShipData& ship) { return ship.shipId == shipId && ship.IsGet() && !ship.IsSelect(); });
}
std::vector<std::shared_ptr<ShipData>> PlayerRoleData::GetCanSellAllShip() const {
  return All(allShips, [](const ShipData& ship) {
    return ship.IsCanSell() && TablePlayerDealBlo::GetTablePlayerDealConfig(ship.shipId);
  });
}
std::shared_ptr<ShipData> PlayerRoleData::GetCreateShipdata() const {
  return Find(allShips, [](const ShipData& ship) { return ship.IsCreating() || ship.IsCreated(); });
}
std::shared_ptr<ShipData> PlayerRoleData::GetCreatingShip(int shipId) const {
  return Find(allShips,
              [&](const ShipData& ship) { return ship.shipId == shipId && (ship.IsCreating() || ship.IsCreated()); });
}

std::vector<std::shared_ptr<ShipData>> PlayerRoleData::GetShipFleets() const {
  auto fleet = GetHaveShipFleets();
  const std::vector<int> inFleet = Each(fleet, &ShipData::shipId);
  for (const auto* row : TableShipBlo::GetAllShipList()) {
    if (row->shipInManual != 1 || std::ranges::count(inFleet, row->shipId)) continue;
    if (auto ship = ShipData::CreateShipData(row->shipId)) fleet.push_back(std::move(ship));
  }
  std::ranges::stable_sort(fleet, std::greater(), &ShipData::guid);
  return fleet;
}

// Whether an item stands for ships alone, each of which passes the test: it names one, or is a package of such items.
bool PlayerRoleData::EachShipOf(int itemId, const std::function<bool(int shipId)>& test, int depth) const {
  constexpr int oneShip = 1, package = 6, ship = 1006, deepest = 8;  // packages may hold packages, and tables mistakes
  const auto* item = TableItemBlo::GetTableItem(itemId);
  if (!item || depth > deepest) return false;
  const auto known = [&](int shipId) { return TableShipBlo::GetTableShip(shipId) && test(shipId); };
  if (item->itemSubType == oneShip) {
    const auto shipId = text::Parse<int>(item->extendParams);
    return shipId && known(*shipId);
  }
  const auto parts = text::Split(item->extendParams, ":");
  if (item->itemSubType != package || parts.size() < 2) return false;
  const ItemList entries = CommonMethod::ParseItemBase(parts[1]);
  if (entries.empty() && !parts[1].empty()) return false;  // what cannot be read is not known to be ships
  return std::ranges::all_of(entries, [&](const auto& entry) {
    if (entry->type == msg::ItemBaseType::ITEM) return EachShipOf(entry->id, test, depth + 1);
    return entry->type == ship && known(entry->id);
  });
}

bool PlayerRoleData::CheckIsShipItem(int itemId) const {
  return EachShipOf(itemId, [](int) { return true; });
}
bool PlayerRoleData::CheckIsShipAndHave(int itemId) const {
  return EachShipOf(itemId, [this](int shipId) { return IsShipUnlock(shipId); });
}
