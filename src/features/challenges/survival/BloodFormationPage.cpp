/*
 * Lets the player choose up to five fighters by changing the party that BloodNetwork holds, so
 * there is nothing to confirm or copy back on closing. A press on either kind of cell raises an
 * event with which the page redraws the places and, if the party changed, the list of heroes. The
 * place chosen last is kept in the party as well, and it decides where the next hero goes.
 */
#include "features/challenges/survival/BloodFormationPage.h"

#include "base/Numbers.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/Events.h"
#include "features/challenges/survival/BloodNetwork.h"

static Class<BloodFormationWillFightHero> bloodFormationWillFightHeroEntry{"BloodFormationWillFightHero"};
static Class<BloodFormationMyHero> bloodFormationMyHeroEntry{"BloodFormationMyHero"};
static PageClass<BloodFormationPage> bloodFormationPageEntry{"BloodFormationPage", PopUp};

static BloodParty& Party() { return BloodNetwork::Instance().party; }

void BloodFormationWillFightHero::Show(int place, const BloodParty::Hero& hero, bool isChosen) {
  index = place;
  selectLight.SetActive(isChosen);
  heroBG.SetActive(bool(hero));
  vacant.SetActive(!hero);
  if (hero) SetHero(*hero);
}

void BloodFormationWillFightHero::OnClickThis() {
  EventManager::TriggerEvent(CommonEvent::BloodFormation_ClickWillFightList, index);
}

void BloodFormationMyHero::SetData(const BloodParty::Hero& value) {
  data = value;
  BloodOwnHeroWidget::Show(*data, Marks::FallenAndFighting);
}

void BloodFormationMyHero::OnClickThis() {
  // Someone who already fights is refused, since Put would otherwise enter the same hero in a
  // second place.
  if (!data || data->willFight || data->hp <= 0) return;
  // The chosen place does not move on: pressing another hero next replaces this one.
  Party().Put(Party().selectWillFightIndex, data);
  EventManager::TriggerEvent(CommonEvent::BloodFormation_ClickOurAllHeroList);
}

void BloodFormationPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::BloodFormation_ClickWillFightList, &BloodFormationPage::ClickWillFightList);
  On(CommonEvent::BloodFormation_ClickOurAllHeroList, &BloodFormationPage::ClickOurAllHeroList);
  EventManager::TriggerEvent(CommonEvent::Blood_SetListviewActive, false);
  Party().selectWillFightIndex = 0;
  // Gaps left by an earlier visit are closed before anything is drawn.
  Party().CloseRanks();
  ClickOurAllHeroList();
}

void BloodFormationPage::DoClose(bool immediately) {
  EventManager::TriggerEvent(CommonEvent::Blood_SetListviewActive, true);
  QXPage::DoClose(immediately);
}

void BloodFormationPage::ClickWillFightList(int index) {
  // The old choice is compared with the new one. With place 0 chosen, a press on 2 only moves the
  // light; a second press on 2 goes on and empties it. As place 0 is chosen on opening, its first
  // press empties it at once.
  if (std::exchange(Party().selectWillFightIndex, index) != index) return ShowPlaces();
  Party().Put(index, nullptr);
  ClickOurAllHeroList();
}

void BloodFormationPage::ClickOurAllHeroList() {
  ShowPlaces();
  myHeroFather->Show(Party().InOrderOfChoice(),
                     [](BloodFormationMyHero& cell, const auto& hero) { cell.SetData(hero); });
}

void BloodFormationPage::ShowPlaces() {
  willFightHeros.Show(Party().willFightHeroDatas, [](BloodFormationWillFightHero& place, const auto& hero, int index) {
    place.Show(index, hero, index == Party().selectWillFightIndex);
  });
}

void BloodFormationPage::OnClickClose() {
  // The page below answers by going back to the chapter that can be fought and drawing it with the
  // new party.
  EventManager::TriggerEvent(CommonEvent::Blood_SCOpen);
  Close();
}

void BloodFormationPage::Sample() {
  BloodParty::Members heroes;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    // Health falls by 0.12 with each hero: 1, 0.88 and so on to 0.16 for the eighth; the rest have
    // fallen.
    const float health = heroes.size() < 8 ? 1 - 0.12f * static_cast<float>(heroes.size()) : 0;
    heroes.push_back(std::make_shared<BloodFormationHeroData>(
        BloodFormationHeroData{hero->heroId, health, false, ToInt<int64_t>(hero->GetFightPower())}));
  }
  // This must come before Put, because it clears all places.
  Party().SetHeroes(heroes);
  for (int place = 0; place < std::min<int>(3, std::ssize(heroes)); ++place)
    Party().Put(place, heroes[static_cast<size_t>(place)]);
}

template ClassInfo& ClassInfo::Of<BloodFormationWillFightHero>();
template ClassInfo& ClassInfo::Of<BloodFormationMyHero>();
