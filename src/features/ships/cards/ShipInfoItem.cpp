#include "features/ships/cards/ShipInfoItem.h"

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/ships/cards/ShipTexts.h"
#include "queries/TableShipBlo.h"
#include "ui/pages/PageManager.h"

static Class<ShipInfoItem> shipInfoItemEntry{"ShipInfoItem"};

using enum msg::ShipState;

void ShipInfoItem::SetShipInfo(const TableShip& row) {
  dict = &row;
  shipName = std::string(row.shipName);
  shipDesc = TableTextBlo::TransferText(row.shipDesc);
  const auto* values = TableShipBlo::GetTableShipReform(row.shipId, 0);
  if (!values) return;
  ShowShipValues(*values, baseInfos, shipAddInfos, shipValueKeys);
  ShipSkillInfo::Show(skillItem, TableShipBlo::GetAllTableSkillToShip(row.shipId));
  Refresh(Role().GetCreatingShip(row.shipId));
  TellRequirement();
}

void ShipInfoItem::TellRequirement() {
  const auto* maker = TableShipBlo::GetTableShipMaker(dict->shipId);
  levelTips.SetActive(maker);
  const auto skill = Me().GetLifeSkillByType(msg::LifeSkillType::LIFE_COMPOSE_SHIP);
  if (!maker || !skill) return;
  const bool isBarred = dict->canBuild >= 1;
  levelTips->node.SetLocalPosition(isBarred ? Vec3{22.53f, -189.2f, 0} : Vec3{-50, -189.2f, 0});
  levelTips = isBarred ? T("NotBuildTip") : skill->level < maker->level ? T("ShipBuildLevel") : "";
}

void ShipInfoItem::Refresh(std::shared_ptr<ShipData> ship) {
  info = std::move(ship);
  const int state = info ? info->shipState : NOT_OBTAINED;
  buildBtn.SetActive(state == NOT_OBTAINED && dict && dict->canBuild == 0);
  receiveBtn.SetActive(state == CREATED);
  fightBtn.SetActive(state == IDLE);
  timeText.SetActive(state == CREATING);
  if (state == CREATING) CountDownToShip(*timeText, info, [this] { Refresh(info); });
}

void ShipInfoItem::ClickBuild() {
  if (dict) OpenPage("ShipBuildPage", dict->shipId);  // yet to come
}
void ShipInfoItem::ClickGetShip() {
  if (info) Ask(msg::CSReceiveShip{.guid = info->guid});
}
void ShipInfoItem::ClickFightBtn() {
  if (info) Ask(msg::CSSetShipState{.guid = info->guid, .state = FIGHTING});
}

void ShipInfoItem::SetCanDragScrollRect(bool isCanDrag) {
  scrollRect->SetEnabled(isCanDrag);
  shadow.SetActive(!isCanDrag);
}

template ClassInfo& ClassInfo::Of<ShipInfoItem>();
