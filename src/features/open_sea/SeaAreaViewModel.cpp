/*
 * Works out what pages show of each ship and of the free fuel from the stored numbers, the tables
 * and the server's clock. Nothing is cached, so each call reflects the present values.
 */
#include "features/open_sea/SeaAreaViewModel.h"

#include "base/Cells.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableSeaAreaBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

// "red,yellow,repair": below which part of her strength a ship counts as such.
static float HpBound(size_t which) {
  const auto bounds = Numbers<float>(TableConfig::kraShipHpConfig);
  // A bound missing from the setting counts as 0, and since strength does not fall below 0, that
  // state is then not reached.
  return which < bounds.size() ? bounds[which] : 0;
}

KraShipHpState KraShipData::shipHpState() const {
  // Red is tested first because such a ship is usually below the yellow bound too. With bounds of
  // 0.3 and 0.6, a strength of 0.2 is red, 0.3 yellow and 0.6 green.
  if (shipHpPercent < HpBound(0)) return KraShipHpState::RED;
  return shipHpPercent < HpBound(1) ? KraShipHpState::YELLOW : KraShipHpState::GREEN;
}

KraShipState KraShipData::shipState() const {
  const auto* row = TableSeaAreaBlo::GetKraShipDataById(shipData->shipId);
  if (!row || row->isOpen != 1) return KraShipState::NO_OPEN;
  return shipData->IsGet() ? KraShipState::CAN_USE : KraShipState::LOCK;
}

bool KraShipData::IsNeedRepair() const { return shipHpPercent < HpBound(2); }

KraShipData* SeaAreaViewModel::GetKraShipDataByGuid(int64_t guid) {
  // The pointer leads into the vector and must not be kept past a refill of the list.
  const auto found = std::ranges::find(kraShipDatas, guid, [](const KraShipData& ship) { return ship.shipData->guid; });
  return found == kraShipDatas.end() ? nullptr : &*found;
}

bool SeaAreaViewModel::IsCanGetPower() const { return ServerTimerTool::CurrentUTCJavaTime() >= canGetPowerTime; }

std::string SeaAreaViewModel::GetPowerTimeText() const {
  constexpr int64_t minute = 60'000;
  const int64_t left = std::max<int64_t>(canGetPowerTime - ServerTimerTool::CurrentUTCJavaTime(), 0);
  // Rounds up to whole minutes: 61,000 ms left shows 2, 1 ms shows 1, and 0 stays 0.
  return T("CommonTimeText", (left + minute - 1) / minute);
}
