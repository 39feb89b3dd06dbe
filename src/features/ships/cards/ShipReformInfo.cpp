#include "features/ships/cards/ShipReformInfo.h"

#include "data/player/PlayerRoleData.h"
#include "features/ships/cards/ShipTexts.h"
#include "queries/TableShipBlo.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/pages/QXPage.h"

static Class<ShipReformInfo> shipReformInfoEntry{"ShipReformInfo"};

void ShipReformInfo::Show(int shipId) {
  if (const auto* row = TableShipBlo::GetTableShip(shipId)) {
    shipName = std::string(row->shipName);
    descText = TableTextBlo::TransferText(row->shipDesc);
  }
  if (const auto* values = TableShipBlo::GetTableShipReform(shipId, 0)) {
    ShowShipValues(*values, baseInfos, shipAdds);
    ShipSkillInfo::Show(skillItem, TableShipBlo::GetActiveSkills(shipId, 0));
  }
  buildText = T(Role().IsShipUnlock(shipId) ? "BuildShip" : "NoBuildShip");
}

void ShipReformInfo::SetShipInfo(int shipId) {
  Show(shipId);
  setFightBtn.SetActive(Role().IsShipUnlock(shipId));
}

void ShipReformInfo::SetData(std::shared_ptr<ShipData> ship) {
  if (ship) Show(ship->shipId);
  Refresh(std::move(ship));
}

void ShipReformInfo::Refresh(std::shared_ptr<ShipData> ship) {
  data = std::move(ship);
  setFightBtn.SetActive(data && Role().IsShipUnlock(data->shipId) && !data->IsFight());
}

void ShipReformInfo::OnClickFightBtn() {
  if (data && data->IsSelect() && !data->IsFight()) Run(Fight(data->guid));
}

Routine ShipReformInfo::Fight(int64_t guid) {
  const FightPowerHold hold;
  co_await Ask(msg::CSSetShipState{.guid = guid, .state = msg::ShipState::FIGHTING});
}

template ClassInfo& ClassInfo::Of<ShipReformInfo>();
