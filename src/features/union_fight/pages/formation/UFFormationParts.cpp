/*
 * Fills the two halves of the formation editor, one for the ship and one for the sailors. The ship
 * half shows a chosen ship, lists the player's fleet as cells and keeps currentShip on the chosen
 * cell; the guid is shared through UFFormationData, with -1 for no ship. The sailor half is filled
 * in one call and remembers nothing.
 */
#include "features/union_fight/pages/formation/UFFormationParts.h"

#include "data/player/PlayerRoleData.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<UFFormationShipPart> ufFormationShipPartEntry{"UFFormationShipPart"};
static Class<UFFormationSailorPart> ufFormationSailorPartEntry{"UFFormationSailorPart"};

void UFFormationShipPart::InitUFFormationShipPart(int64_t shipGuid) {
  UFFormationData::Instance().currentShipGuid = shipGuid;
  ShowShip(shipGuid);
  // Cleared before the list is filled, so that a guid which matches no cell leaves no earlier
  // choice behind.
  currentShip = nullptr;
  auto fleet = Role().GetHaveShipFleets();
  std::ranges::stable_sort(fleet, {}, &ShipData::shipId);
  shipItem.Show(fleet, [&](UFFShipItem& cell, const auto& ship) {
    cell.SetShipItemData(ship->guid);
    if (ship->guid != shipGuid) return;
    currentShip = &cell;
    cell.SetShipState(true);
  });
}

void UFFormationShipPart::ShowShip(int64_t guid) {
  const auto ship = Role().GetShipDataByGuid(guid);
  for (Node* shown : {&currentShipIcon->node, &currentShipName->node, &downShip->node}) shown->SetActive(bool(ship));
  noShip.SetActive(!ship);
  skillItem.SetActive(bool(ship));
  if (!ship) return;
  currentShipIcon = ship->shipIcon;
  currentShipName = std::string(ship->shipName);
  skillItem->ShowSkillOf(ship->shipId, ship->level);
}

void UFFormationShipPart::SetBattleShip(UFFShipItem& ship) {
  ShowShip(ship.GetShipGuid());
  // Choosing the same ship again must not switch off its own state.
  if (currentShip && currentShip != &ship) currentShip->SetShipState(false);
  currentShip = &ship;
}

void UFFormationShipPart::SetDownShip() {
  auto& data = UFFormationData::Instance();
  if (data.isFighting) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("uf_formation_isFighting");
  data.currentShipGuid = -1;
  ShowShip(-1);
  if (currentShip) currentShip->SetShipState(false);
  currentShip = nullptr;
}

void UFFormationSailorPart::InitUFFormationSailorPart(std::vector<BattleSlot> formationItems) {
  constexpr size_t places = 5;
  // Filled slots come first, then by position: heroes at 2 and 4 with 1 empty give 2, 4, 1. The
  // sort precedes the resize because the null slots added there could not be dereferenced here.
  std::ranges::stable_sort(formationItems, {},
                           [](const BattleSlot& slot) { return std::pair(!slot->battleHero, slot->battlePos); });
  // Three slots grow to five with two nulls, shown as -1; a sixth slot is cut off.
  formationItems.resize(places);
  hero.Show(formationItems, [](UFFChooseHeroItem& cell, const BattleSlot& slot) {
    cell.SetChooseHeroItemData(slot && slot->battleHero ? slot->battleHero->heroId : -1);
  });
}
