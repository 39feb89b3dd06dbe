/*
 * Lists the heroes to choose from, with those outside the formation first. A press raises
 * ST_FORMATION_UPDATE with the hero's id and closes the page; the formation itself is not changed
 * here. While the page is open, ST_HERO_UPDATE builds the list anew.
 */
#include "features/sea_treasure/pages/UISeaPlayerPage.h"

#include "data/common/Qualities.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/pages/SeaFormationPage.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSeaTreasureBlo.h"

static const Class<STSwitchHeroCell> stSwitchHeroCellEntry{"STSwitchHeroCell"};
static const PageClass<UISeaPlayerPage> uiSeaPlayerPageEntry{"UISeaPlayerPage", PopUp};

void STSwitchHeroCell::SetData(int hero, bool inFormation, Callback<void(int)> act) {
  heroId = hero;
  haveToPlay.SetActive(inFormation);
  toFight.SetActive(!inFormation);
  const auto* pool = TableSeaTreasureBlo::GetTreasureHeroPoolById(hero);
  const auto* row = pool ? TableHeroBlo::GetTableHero(hero) : nullptr;
  // A hero missing from the pool gets an empty callback, so a reused cell cannot act with the one
  // it had before.
  callback = pool ? std::move(act) : Callback<void(int)>();
  if (!row) return;
  heroName = std::string(row->heroName);
  // Rounded up: a power of 120.2 shows as 121.
  fightPower = ToInt<int64_t>(std::ceil(SeaFormationHero::CalculateFightPower(*pool)));
  icon->SetData(std::string(row->heroPaint), TextureType::HERO2D,
                std::string(CommonMethod::GetHeroQualityFrameName(row->quality)), "");
}

void UISeaPlayerPage::Sample() { SeaFormationPage::Sample(); }

void UISeaPlayerPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ST_HERO_UPDATE, &UISeaPlayerPage::GetSeaTreasureList);
  GetSeaTreasureList();
}

// Those who sail already come last.
void UISeaPlayerPage::GetSeaTreasureList() {
  std::vector<int> crew;
  if (const auto formation = SeaTreasureCtrl::Instance().Formation()) {
    for (const auto& item : formation->formationItemList) crew.push_back(item->heroId);
  }
  std::vector<int> heroes = SeaTreasureCtrl::Instance().heroList;
  // Crew members are taken out and then appended, so none is listed twice. Heroes 1 to 5 with crew
  // 2 and 4 become 1, 3, 5, 2, 4, and ashore is 3.
  std::erase_if(heroes, [&](int hero) { return std::ranges::count(crew, hero) > 0; });
  const size_t ashore = heroes.size();
  heroes.insert(heroes.end(), crew.begin(), crew.end());
  // The counter starts at 0 for each Show and marks cells from ashore onwards as sailing. This
  // relies on the cells being filled once each and in list order.
  stPrefabCell.Show(heroes, [this, ashore, i = size_t{0}](STSwitchHeroCell& cell, int hero) mutable {
    cell.SetData(hero, i++ >= ashore, {this, &UISeaPlayerPage::OnSeaTreasureHeroClick});
  });
}

void UISeaPlayerPage::OnSeaTreasureHeroClick(int heroId) {
  EventManager::TriggerEvent(CommonEvent::ST_FORMATION_UPDATE, heroId);
  Close();
}

void UISeaPlayerPage::OnClickUpdateHero() { SeaTreasureCtrl::BuyHero(); }
