/*
 * Shows the price of a ship and her progress. Refresh looks the ship up among the player's and
 * picks build button, receive button or countdown from her state, then ShowCosts fills in
 * materials and needs from her maker row. The buttons only send requests; the panel changes when
 * its owner calls Refresh again, or when the countdown ends.
 */
#include "features/ships/factory/ShipBuildInfo.h"

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/ships/cards/ShipTexts.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"

static Class<ShipBuildInfo> shipBuildInfoEntry{"ShipBuildInfo"};

void ShipBuildInfo::Refresh(int id) {
  shipId = id;
  data = Role().GetCreatingShip(shipId);
  buildBtn.SetActive(!data);
  receiveBtn.SetActive(data && data->IsCreated());
  timeText.SetActive(data && data->IsCreating());
  // At zero the ship becomes created before Refresh runs again, so that second pass shows the
  // receive button and starts no new countdown.
  if (data && data->IsCreating()) CountDownToShip(*timeText, data, [this] { Refresh(shipId); }, "ShipBuildTip");
  ShowCosts();
}

void ShipBuildInfo::ShowCosts() {
  const auto* row = TableShipBlo::GetTableShipMaker(shipId);
  shipPartPefab.Show(CommonMethod::ParseItemBase(row ? row->resourceCost : ""),
                     [this](ShipPartInfoItem& cell, const auto& part) {
                       cell.SetItem(*part, {this, &ShipBuildInfo::OnClickShipPart});
                     });
  // The material cells are handled before this test, while the texts below keep their last words
  // if there is no row.
  if (!row) return;
  const auto skill = Me().GetLifeSkillByType(msg::LifeSkillType::LIFE_COMPOSE_SHIP);
  if (skill) buildLevelText->SetColor(skill->level < row->level ? Color::red : Color32(106, 61, 8));
  buildLevelText = T("BuildShipLevelTips", row->level);
  // Divided as a double to keep fractions: 90000 gives 1.5.
  buildTimeText = T("BuildShipTimeTips", static_cast<double>(row->costTime) / 60'000);
  energyText = T("BuildCostEnergy", row->energyCost);
  getExpText = T("BuildShipGetExp", row->addExp);
}

void ShipBuildInfo::SyncItemNum() {
  for (const auto& cell : shipPartPefab.Shown()) cell->Refresh();
}

void ShipBuildInfo::OnClickShipPart(ShipPartInfoItem& cell) {
  if (cell.GetItemId() >= 1) OpenPage("ShipPartsPageNew", cell.GetItemId());
}

void ShipBuildInfo::OnClickBuildBtn() {
  // This asks for a ship under construction without naming an id, so another card's ship also
  // blocks the request.
  if (const auto ship = Role().GetCreateShipdata()) return Tip(T("BuildingShipTips", ship->shipName));
  Ask(msg::CSShipCombine{.shipId = shipId});
}

void ShipBuildInfo::OnClickReceiveBtn() {
  if (data) Ask(msg::CSReceiveShip{.guid = data->guid});
}

template ClassInfo& ClassInfo::Of<ShipBuildInfo>();
