#pragma once
#include "data/ships/ShipData.h"

enum class KraShipHpState { GREEN = 1, YELLOW, RED };
enum class KraShipState {
  CAN_USE = 1,
  LOCK,
  NO_OPEN
};  // LOCK: the sea is open to such a ship, but the player has none

// One of the player's ships, or one that they could have, as the open sea knows her.
struct KraShipData {
  std::shared_ptr<ShipData> shipData;
  float shipHpPercent = 1;          // 0 to 1
  int leftTimes = 0, maxTimes = 0;  // that she can still buy fuel today

  KraShipHpState shipHpState() const;
  KraShipState shipState() const;
  bool IsShipCanUse() const { return shipState() == KraShipState::CAN_USE; }
  bool IsShipNoOpen() const { return shipState() == KraShipState::NO_OPEN; }
  bool IsNeedRepair() const;
};

struct SeaAreaViewModel {
  std::vector<KraShipData> kraShipDatas;
  int getPowerNum = 0;          // given for nothing, from time to time
  int64_t canGetPowerTime = 0;  // of the server

  KraShipData* GetKraShipDataByGuid(int64_t guid);
  bool IsCanGetPower() const;
  std::string GetPowerTimeText() const;
};
