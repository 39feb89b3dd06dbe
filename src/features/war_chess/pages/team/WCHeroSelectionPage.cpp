/*
 * Lets the player choose the team from a list that tabs narrow down by class. A tab fills the
 * list, a chosen entry fills the info panel, and the panel's buttons change the team, after which
 * the entries are refreshed in place. Healing arrives as an event and goes on to both the list and
 * the panel.
 */
#include "features/war_chess/pages/team/WCHeroSelectionPage.h"

#include "data/player/PlayerRoleData.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "queries/TableWarChessBlo.h"

static PageClass<WCHeroSelectionPage> wcHeroSelectionPageEntry{"WarChessFightFormationPage"};

void WCHeroSelectionPage::DoOpen() {
  QXPage::DoOpen();
  // Set before the tabs, since switching to the first one already fills the panel.
  heroInfoPanel->OnTeamChanged = {this, &WCHeroSelectionPage::RefreshItems};
  On(CommonEvent::ON_WC_HERO_HEALED, &WCHeroSelectionPage::OnHeroHealed);
  InitSelectionTabs();
}

void WCHeroSelectionPage::DoClose(bool immediately) {
  // The choices are handed to the board on closing, and just while the copy still has its data.
  if (WarChess().warChessData) WarChess().CreateHeros();
  QXPage::DoClose(immediately);
}

void WCHeroSelectionPage::InitSelectionTabs() {
  const auto types = tableWarChessActorTypeDao.CacheList();
  std::vector<std::string> names;
  for (const auto* type : types) names.emplace_back(type->typeName);
  heroSelectionPageTabs->InitTab(names, [this, types](int tab) {
    // Tabs count from 1 and the list from 0, so a `selectionFilter` of 0 opens tab 1 and shows the
    // first type. The list is captured by value because this runs long after the function has
    // returned.
    if (const auto* type = At(types, tab - 1)) ShowContent(type->typeId);
  });
  heroSelectionPageTabs->SwitchTab(Param<WCHeroSelectionParams>().selectionFilter + 1);
}

// The team comes first. Type 0 is everybody.
void WCHeroSelectionPage::ShowContent(int filterType) {
  // Must come before the sorting, which asks who is in the team.
  war_chess::ClearInvalidHeros();
  std::vector<std::shared_ptr<HeroData>> heroes;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    const auto* row = TableWarChessBlo::GetWarChessHero(hero->heroId);
    if (row && (filterType == 0 || row->heroType == filterType)) heroes.push_back(hero);
  }
  std::ranges::reverse(heroes);
  std::ranges::stable_partition(heroes, [](const auto& hero) { return war_chess::IsInTeam(hero->heroId); });
  heroItem.Show(heroes, [this](WCHeroSelectionHeroItem& item, const auto& hero) {
    item.SetItem(*hero, [this](int heroId) { heroInfoPanel->SetContent(heroId); });
  });
  // Without heroes there is no first entry to choose, so the panel is hidden instead.
  if (heroes.empty()) return heroInfoPanel.SetActive(false);
  heroItem.Shown().front()->Choose();
  // Filled directly, so the first hero appears even if the toggle was on already and reports no
  // change.
  heroInfoPanel->SetContent(heroes.front()->heroId);
}

void WCHeroSelectionPage::RefreshItems() {
  for (const auto& item : heroItem.Shown()) item->Refresh();
}

void WCHeroSelectionPage::OnHeroHealed() {
  RefreshItems();
  heroInfoPanel->OnHeroHealed();
}
