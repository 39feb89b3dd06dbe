#include "base/Parse.h"
#include "base/Text.h"
#include "data/common/ItemStrings.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "queries/TablePlayerDealBlo.h"
#include "queries/TableShipBlo.h"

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
  for (const auto& info : sync.infos) {
    if (sync.operation == Add) UpdateShipData(*info);
    if (sync.operation == Delete) std::erase(allShips, GetShipDataByGuid(info->guid));
    const auto ship = sync.operation == Refresh ? GetShipDataByGuid(info->guid) : nullptr;
    if (ship) ship->Refresh(*info);
  }
  EventManager::TriggerEvent(CommonEvent::OnSCSyncShipInfo);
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
  const size_t owned = fleet.size();
  for (const auto* row : TableShipBlo::GetAllShipList()) {
    if (row->shipInManual != 1) continue;
    const bool shown = std::any_of(fleet.begin(), fleet.begin() + static_cast<std::ptrdiff_t>(owned),
                                   [&](const auto& ship) { return ship->shipId == row->shipId; });
    if (auto ship = shown ? nullptr : ShipData::CreateShipData(row->shipId)) fleet.push_back(std::move(ship));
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
  return std::ranges::all_of(CommonMethod::ParseItemBase(parts[1]), [&](const auto& entry) {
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
