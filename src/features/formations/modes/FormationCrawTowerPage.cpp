/*
 * Edits the crawl tower's formation, redrawing it when the formation changes or when the list of
 * lent heroes does. Both listeners are set only if the base opened with a formation.
 */
#include "features/formations/modes/FormationCrawTowerPage.h"

#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"

static PageClass<FormationCrawTowerPage> formationCrawTowerPageEntry{"FormationCrawTowerPage"};

void FormationCrawTowerPage::DoOpen() {
  ModeFormationPage::DoOpen();
  if (!curFormation) return;
  On(CommonEvent::On_CrawlTower_Formation_Change, &FormationCrawTowerPage::OnFormationAdjustUpdate);
  On(CommonEvent::ON_DEMO_HERO_CHANGE, [this] { ShowPlaces(); });
}

void FormationCrawTowerPage::ChooseHero(const BattleSlot& slot) {
  // A lent hero is reason enough to open the picker, even when none of the player's own is free.
  // With neither, the click does nothing.
  const bool canBorrow = !Role().GetDemoHeroList().empty();
  if (canBorrow || HasFreeHero()) OpenPicker({.curType = PickerMode(), .heroData = slot});
}

FormationCrawTowerPage::Parameter FormationCrawTowerPage::Sample() {
  auto& holder = CrawTowerFormationData::Instance();
  holder.InitCurrentFormation(msg::CommonFormationData{
      .formationType = msg::CommonFormationType::CRAWL_TOWER_FORMATION,
      .playerFormation = ToWire(*Role().GetCurFormationData(), {.assists = WireOptions::Open})});
  return {.formationData = holder.GetCurrentFormation()};
}
