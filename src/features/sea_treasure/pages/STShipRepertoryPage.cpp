/*
 * Lists the ships that could replace the current one. The page is opened with the current ship's
 * id and leaves it out of the list. A click sends ST_SHIP_UPDATE and closes the page;
 * SeaFormationPage hears the event and stores the choice. The same event, when it comes while the
 * page is open, rebuilds the list around the new ship.
 */
#include "features/sea_treasure/pages/STShipRepertoryPage.h"

#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/pages/SeaFormationPage.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "queries/TableSeaTreasureBlo.h"
#include "queries/TableShipBlo.h"
#include "ui/pictures/ShowPicture.h"

static const Class<STShipItem> stShipItemEntry{"STShipItem"};
static const PageClass<STShipRepertoryPage> stShipRepertoryPageEntry{"STShipRepertoryPage", SleepingPopUp};

void STShipItem::SetData(int ship, Callback<void(int)> act) {
  shipId = ship;
  ClickShip = std::move(act);
  const auto* row = TableShipBlo::GetTableShip(shipId);
  if (!row) return;
  ShowPicture(*shipIcon, TextureType::SHIP, row->shipIcon);
  shipNameText = std::string(row->shipName);
  // The name and picture come from the general ship table, the skill from the treasure pool. A
  // ship with no row in the pool shows an empty skill.
  skill = std::string(
      FieldOr(TableSeaTreasureBlo::GetTreasureShipPoolById(shipId), &TableHideTreasureShipPool::skillDesc, {}));
}

int STShipRepertoryPage::Sample() {
  // Fills the controller's shipList and makes 130001 the sailing ship, which is why that id is
  // returned as the current one.
  SeaFormationPage::Sample();
  return 130001;
}

void STShipRepertoryPage::DoOpen() {
  QXPage::DoOpen();
  // Has to come before Param<int>() is read below: without a current ship there is nothing to
  // leave out.
  if (!Params().Is<int>()) return Close();
  On(CommonEvent::ST_SHIP_UPDATE, [this](int shipId) { CreateShipList(shipId); });
  CreateShipList(Param<int>());
}

void STShipRepertoryPage::CreateShipList(int currentShipId) {
  // A copy, so that the erase below doesn't take the ship out of the controller's own list. With
  // 130001, 130002 and 130003 owned and 130001 sailing, two cells are shown.
  auto ships = SeaTreasureCtrl::Instance().shipList;
  NoMoreTips.SetActive(ships.empty());
  std::erase(ships, currentShipId);
  shipPrefab.Show(
      ships, [this](STShipItem& item, int ship) { item.SetData(ship, {this, &STShipRepertoryPage::OnClickShip}); });
}

void STShipRepertoryPage::OnClickShip(int shipId) {
  EventManager::TriggerEvent(CommonEvent::ST_SHIP_UPDATE, shipId);
  Close();
}

void STShipRepertoryPage::OnClickUpdateShip() { SeaTreasureCtrl::BuyShip(); }
