/*
 * Fills one list of ships for two uses, picked by switchType when the page opens. For the open sea
 * it first asks the server and builds the list from the answer; for a fleet it builds the list at
 * once from the data at hand. Both ways pair each ship with a Choice, and what is set in that
 * Choice decides which buttons, fuel and lock an item shows. Choosing a ship sends one message and
 * closes the page.
 */
#include "features/idle_sailing/fleets/UISwitchShipPage.h"

#include "common/Controls.h"
#include "data/player/PlayerRoleData.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "features/open_sea/KraPlayerData.h"
#include "tables/TableKraShip.h"
#include "ui/pictures/ShowPicture.h"

static const PageClass<UISwitchShipPage> uiSwitchShipPageEntry{"UISwitchShipPage", PopUp};

using ShipChoice = std::pair<std::shared_ptr<ShipData>, SwitchShipItem::Choice>;

void SwitchShipItem::SetShipItem(const ShipData& ship, Choice offered) {
  choice = std::move(offered);
  shipGuid = ship.guid;
  ShowPicture(*shipIcon, TextureType::SHIP, ship.shipIcon);
  shipName = std::string(ship.shipName);
  // Levels are stored from zero, so a stored 0 is shown as 1.
  shipLevel = T("lv", ship.level + 1);
  energyNum.SetActive(choice.energy.has_value());
  // Without known fuel the number is hidden, and the 1 is a mere filler. A known fuel of 0 or less
  // shows as a coloured 0.
  const int energy = choice.energy.value_or(1);
  energyNum = energy > 0 ? text::Of(energy) : "<color=#BA5714FF>0</color>";
  // A button is visible just when its callback is set, which keeps Pick and TakeOut from calling
  // an empty one.
  shipReady.SetActive(static_cast<bool>(choice.pick));
  downShipBtnObj.SetActive(static_cast<bool>(choice.takeOut));
  const bool isLocked = choice.otherFleet > 0;
  graySwitchShip->Switch(isLocked);
  lockObj.SetActive(isLocked);
  usedInOtherFleet.SetActive(isLocked);
  if (isLocked) usedInOtherFleet = T("SeaHangHasExisted", TableTextBlo::GetChineseCharacterNum(choice.otherFleet));
}

UISwitchShipPage::Parameter UISwitchShipPage::Sample() {
  KRAHangUpDataManager::Sample();
  // Index 1 is the place for which ShowForFleet can offer to take the ship out.
  return {.switchType = SwitchShipType::KRAHangUp, .shipIndexInFleet = 1};
}

void UISwitchShipPage::DoOpen() {
  QXPage::DoOpen();
  shipItem.SetActive(false);
  noShips.SetActive(false);
  if (Param<UISwitchShipPageParam>().switchType == SwitchShipType::KRAHangUp) return ShowForFleet();
  voyage = CommonMethod::HoldPlayer();
  // The handler is bound before the question goes out, so that the answer finds it. Until then the
  // list and the noShips note both stay hidden.
  On(&UISwitchShipPage::ShowForVoyage);
  Ask(msg::CSKraGetInfo{});
}

void UISwitchShipPage::DoClose(bool immediately) {
  voyage = {};
  QXPage::DoClose(immediately);
}

// Of the open sea: the ships that can sail there, with their fuel.

void UISwitchShipPage::ShowForVoyage(const msg::SCKraGetInfo& info) {
  std::vector<ShipChoice> choices;
  for (const auto& ship : Role().GetHaveShipFleets()) {
    // A ship without a table row counts as not open and is left out.
    if (FieldOr(tableKraShipDao.GetById(ship->shipId), &TableKraShip::isOpen, 0) != 1) continue;
    SwitchShipItem::Choice choice;
    const auto told = Find(info.shipInfos, &msg::KraShipInfo::guid, ship->guid);
    if (told && told->shipEnergyInfo) choice.energy = told->shipEnergyInfo->leftEnergy;
    // The ship sailing now is still listed, but without a pick she gets no button.
    if (ship->guid != KraPlayerData::Instance().CurrentShipGuid) choice.pick = {this, &UISwitchShipPage::ChangeShip};
    choices.emplace_back(ship, std::move(choice));
  }
  noShips.SetActive(choices.empty());
  shipItem.Show(choices, [](SwitchShipItem& item, auto& choice) { item.SetShipItem(*choice.first, choice.second); });
}

void UISwitchShipPage::ChangeShip(int64_t guid) {
  Tell(msg::CSKraChangeShip{.shipGuid = guid});
  Close();
}

// Of idle sailing: the second ship can leave. Those of the other fleets come last, and stay there.

void UISwitchShipPage::ShowForFleet() {
  auto& data = KRAHangUpDataManager::Instance();
  const Fleet& fleet = data.CurFleet();
  std::vector<ShipChoice> choices, taken;
  // Only the second place can be emptied: taking out calls SetShip with 0. For the main ship no
  // such item is offered.
  if (Param<UISwitchShipPageParam>().shipIndexInFleet == 1 && fleet.ships[1]) {
    choices.emplace_back(fleet.ships[1], SwitchShipItem::Choice{.takeOut = [this] { SetShip(0); }});
  }
  for (const auto& ship : Role().GetHaveShipFleets()) {
    // Skips both ships of this fleet, including the second one that may have been added above.
    if (fleet.ContainShip(ship->guid)) continue;
    const auto other = data.fleetManagement.TypeOf([&](const Fleet& each) { return each.ContainShip(ship->guid); });
    if (other) {
      // Counts fleets from 1, because 0 means that she sails with none: the type at types[0] gives
      // 1, the next higher one gives 2.
      taken.emplace_back(ship, SwitchShipItem::Choice{.otherFleet = *other - FleetManagement::types[0] + 1});
    } else {
      choices.emplace_back(ship, SwitchShipItem::Choice{.pick = {this, &UISwitchShipPage::SetShip}});
    }
  }
  std::ranges::move(taken, std::back_inserter(choices));
  noShips.SetActive(choices.empty());
  shipItem.Show(choices, [](SwitchShipItem& item, auto& choice) { item.SetShipItem(*choice.first, choice.second); });
}

void UISwitchShipPage::SetShip(int64_t guid) {
  auto& data = KRAHangUpDataManager::Instance();
  const Fleet& fleet = data.CurFleet();
  const bool isSecond = Param<UISwitchShipPageParam>().shipIndexInFleet == 1;
  // The message names both ships, so the place that is not changed must send its present guid
  // again. With main ship 11, taking out the second sends 11 and 0.
  data.SendCSKraPlaceSetFormation(*fleet.formationData, isSecond ? fleet.ShipGuid(0) : guid,
                                  isSecond ? guid : fleet.ShipGuid(1), false);
  Close();
}
