#pragma once
#include "features/auto_chess/AutoChessCacheData.h"
#include "tables/TableShip.h"

// Small questions of the auto-chess pages.
struct UtilityHelper {
  static std::string_view GetShipIcon(const ACPlayerData& player) { return GetShipIcon(player.shipId); }
  static std::string_view GetShipIcon(int shipId) {
    constexpr int usualShip = 130006;
    const TableShip* ship = tableShipDao.GetById(shipId == 0 ? usualShip : shipId);
    return ship ? ship->shipIcon : "";
  }
};
