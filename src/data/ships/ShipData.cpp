#include "data/ships/ShipData.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "base/Format.h"
#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"

std::shared_ptr<ShipData> ShipData::CreateShipData(int shipId, const msg::ShipInfo* info) {
  const auto* row = TableShipBlo::GetTableShip(shipId);
  if (!row || row->isValid > 0) return nullptr;
  auto ship = std::make_shared<ShipData>(shipId);
  if (info) ship->SetData(*info);
  return ship;
}

ShipData::ShipData(int shipId) : shipId(shipId) {
  const auto* row = TableShipBlo::GetTableShip(shipId);
  if (!row) return;
  shipName = row->shipName;
  shipIcon = row->shipIcon;
  decc = TableTextBlo::TransferText(row->shipDesc);
  canBuild = row->canBuild;
  itemSubLevel = row->itemSubLevel;
  SetShipDefaultProp(*row);
}

void ShipData::SetShipDefaultProp(const TableShip& row) {
  propList.clear();
  for (const auto& [type, points] : ParseOptString(row.shipPropList)) {
    const auto* rate = TableShipBlo::GetShipPropRate(row.shipId, type);
    propList.push_back(
        msg::ShipPropValue{.shipPropType = type, .pointNum = points, .propValue = rate ? points * rate->rate : 0});
  }
}

OrderedMap<int, int> ShipData::ParseOptString(std::string_view optionString) {
  OrderedMap<int, int> options;
  for (const auto& [key, value] : Cells<int, int>(optionString)) options.Set(key, value);
  return options;
}

void ShipData::SetData(const msg::ShipInfo& ship) {
  guid = ship.guid;
  Refresh(ship);
}

void ShipData::Refresh(const msg::ShipInfo& info) {
  level = info.level;
  shipState = info.shipState;
  tradeState = info.tradeState;
  buildTime = info.countdown;
  addFoodTimes = info.addFoodTimes;
  food = info.food;
  fleetId = info.fleetId;
  canSell = info.canSell;
  pointNum = info.pointNum;
  skillList = info.infos;
  propList = info.propList;
  itemUseRecord = info.itemUseRecord;
  leftEnergy = info.leftEnergy;
  EventManager::TriggerEvent(CommonEvent::ON_SHIP_REFRESH_DATA, info.guid);
}

double ShipData::GetShipPropStr(int type) const {
  const auto value = Find(propList, &msg::ShipPropValue::shipPropType, type);
  return value ? value->propValue : 0;
}

std::string_view ShipData::GetSkillQualityFrame(int quality) {
  static constexpr std::string_view frames[] = {"UI_shengjie_bai", "UI_shengjie_lv", "UI_shengjie_lan",
                                                "UI_shengjie_zi", "UI_shengjie_chen"};
  return quality >= 1 && quality <= 5 ? frames[quality - 1] : "";
}

std::string ShipData::GetFullDesc(std::string_view desc, const std::vector<double>& values,
                                  std::span<const int> types) {
  const size_t count = types.size();
  if (count < 1 || count > 3 || values.size() < count) return std::string(desc);
  std::array<double, 3> shown{};
  for (size_t i = 0; i < count; ++i) shown[i] = types[i] != 0 ? values[i] * 100 : values[i];
  return text::Format(desc, shown[0], shown[1], shown[2]);
}
