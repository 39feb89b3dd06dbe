/*
 * Shows a ship's description, attributes, skills and, where switched on, her trade figures.
 * InitData works from the player's own ship at her level, InitDict from a table row at level 0.
 * Both find the reform row for ship and level, and share the helpers that fill the attribute and
 * skill lists.
 */
#include "features/ships/port/ShipDetailPanel.h"

#include "features/ships/cards/ShipTexts.h"
#include "queries/TableShipBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<ShipAttributeLine> shipAttributeLineEntry{"ShipAttributeLine"};
static Class<ShipDetailPanel> shipDetailPanelEntry{"ShipDetailPanel"};

void ShipDetailPanel::InitData() {
  // No ship and no row for her level end the same way: nothing on the panel is changed.
  const auto* row = data ? TableShipBlo::GetTableShipReform(data->shipId, data->level) : nullptr;
  if (!row) return;
  nameText = std::string(data->shipName);
  shipDescText = data->decc;
  SetShipProps(row->propList);
  SetSkillPanels(data->shipId, data->level);
  NotGetTip.SetActive(!data->IsCanBuild());
  const bool trades = TableConfig::isShowTradeAtt == 1;
  porpnumPanel.SetActive(trades);
  // The trade figures come last, so that this return skips nothing else.
  if (!trades) return;
  shipSpeedText = row->speed;
  warehouseText = row->warehouse;
  shipFoodText = row->food;
}

void ShipDetailPanel::InitDict(const TableShip& ship) {
  shipDescText = TableTextBlo::TransferText(ship.shipDesc);
  NotGetTip.SetActive(ship.canBuild >= 1);
  // A ship taken from the table shows no trade figures, whatever the config says.
  porpnumPanel.SetActive(false);
  const auto* row = TableShipBlo::GetTableShipReform(ship.shipId, 0);
  if (!row) return;
  SetShipProps(row->propList);
  SetSkillPanels(ship.shipId, 0);
}

void ShipDetailPanel::SetShipProps(std::string_view propList) {
  if (propList.empty()) return;
  shipAddCell.Show(ShipAttributes(propList), [](ShipAttributeLine& cell, const auto& line) { cell.buffText = line; });
}

void ShipDetailPanel::SetSkillPanels(int shipId, int level) {
  ShipSkillInfo::Show(shipSkillPerfab, TableShipBlo::GetActiveSkills(shipId, level));
}

template ClassInfo& ClassInfo::Of<ShipDetailPanel>();
