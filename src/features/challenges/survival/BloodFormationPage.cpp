#include "features/challenges/survival/BloodFormationPage.h"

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
  if (!data || data->willFight || data->hp <= 0) return;
  Party().Put(Party().selectWillFightIndex, data);
  EventManager::TriggerEvent(CommonEvent::BloodFormation_ClickOurAllHeroList);
}

void BloodFormationPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::BloodFormation_ClickWillFightList, &BloodFormationPage::ClickWillFightList);
  On(CommonEvent::BloodFormation_ClickOurAllHeroList, &BloodFormationPage::ClickOurAllHeroList);
  EventManager::TriggerEvent(CommonEvent::Blood_SetListviewActive, false);
  Party().selectWillFightIndex = 0;
  Party().CloseRanks();
  ClickOurAllHeroList();
}

void BloodFormationPage::DoClose(bool immediately) {
  EventManager::TriggerEvent(CommonEvent::Blood_SetListviewActive, true);
  QXPage::DoClose(immediately);
}

void BloodFormationPage::ClickWillFightList(int index) {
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
  EventManager::TriggerEvent(CommonEvent::Blood_SCOpen);
  Close();
}

void BloodFormationPage::Sample() {
  BloodParty::Members heroes;
  float health = 1;
  for (const int id : {111001, 112001, 112002, 112003, 113001, 111002, 111003}) {
    heroes.push_back(std::make_shared<BloodFormationHeroData>(BloodFormationHeroData{id, health, false, id % 1000 * 700}));
    health = std::max(0.f, health - 0.2f);
  }
  Party().SetHeroes(heroes);
  for (int place = 0; place < 3; ++place) Party().Put(place, heroes[static_cast<size_t>(place)]);
}

template ClassInfo& ClassInfo::Of<BloodFormationWillFightHero>();
template ClassInfo& ClassInfo::Of<BloodFormationMyHero>();
