#pragma once
#include "base/OrderedMap.h"
#include "protocol/ship.h"

struct TableShip;

// One of the player's ships, also while it is being built.
class ShipData {
 public:
  explicit ShipData(int shipId);
  // None without a valid row.
  static std::shared_ptr<ShipData> CreateShipData(int shipId, const msg::ShipInfo* info = nullptr);

  int shipId = 0;
  int64_t guid = 0;
  std::string_view shipName, shipIcon;
  std::string decc;
  int canBuild = 0, itemSubLevel = 0;
  int level = 0, shipState = 0, tradeState = 0, food = 0, addFoodTimes = 0, fleetId = 0, canSell = 0;
  int64_t buildTime = 0;
  int pointNum = 0, leftEnergy = 0;
  std::vector<msg::Ref<msg::ShipPropValue>> propList;
  std::vector<msg::Ref<msg::ShipSkillInfo>> skillList;
  std::vector<msg::Ref<msg::KeyValueInt>> itemUseRecord;

  void SetData(const msg::ShipInfo& ship);
  void Refresh(const msg::ShipInfo& info);
  void SetShipState(int state) { shipState = state; }
  void SetShipDefaultProp(const TableShip& row);                              // a property without a rate is worth 0
  static OrderedMap<int, int> ParseOptString(std::string_view optionString);  // "1,10;2,5"; the later value holds

  bool IsCreating() const { return shipState == msg::ShipState::CREATING; }
  bool IsCreated() const { return shipState == msg::ShipState::CREATED; }
  bool IsGet() const { return shipState == msg::ShipState::IDLE || shipState == msg::ShipState::FIGHTING; }
  bool IsSelect() const { return fleetId > 0; }
  bool IsFight() const { return shipState == msg::ShipState::FIGHTING; }
  bool IsTrading() const { return IsGet() && tradeState == msg::ShipTradeState::IN_TRADING; }
  bool IsCanTrade() const { return IsGet() && tradeState == msg::ShipTradeState::IN_IDLE; }
  bool IsCanBuild() const { return canBuild < 1; }
  bool IsCanSell() const { return shipState == msg::ShipState::IDLE && fleetId < 1 && canSell == 1; }
  double GetShipPropStr(int type) const;

  static std::string_view GetSkillQualityFrame(int quality);
  static std::string GetFullDesc(std::string_view desc, const std::vector<double>& values, std::span<const int> types);
};
