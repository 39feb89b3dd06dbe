#include "features/ships/cards/ShipChangePage.h"

#include "data/player/PlayerRoleData.h"

static PageClass<ShipChangePage> shipChangePageEntry{"ShipChangePage", PopUp};

void ShipChangePage::DoOpen() {
  if (Params().IsNone()) return Close();
  const auto ships = Role().GetHaveShipsByShipId(Param<int>());
  NoMoreTips.SetActive(ships.empty());
  shipPrefab.Show(ships, [](ShipItem& cell, const auto& ship) { cell.SetData(ship); });
}
