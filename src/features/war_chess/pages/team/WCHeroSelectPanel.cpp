/*
 * Gathers the player's heroes who may join the team, puts them in order and shows them as cards.
 * The chosen id is kept here rather than in the cards, so a choice needs a redraw but no new
 * order.
 */
#include "features/war_chess/pages/team/WCHeroSelectPanel.h"

#include "data/player/PlayerRoleData.h"
#include "engine/templates/Class.h"
#include "features/war_chess/pages/team/WCHeroSelectCell.h"
#include "features/war_chess/pages/team/WCTeam.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableConfig.h"

static Class<WCHeroSelectPanel> wcHeroSelectPanelEntry{"WCHeroSelectPanel"};

// The team comes first, then the hero whom the guide wants, and of the others those who joined last.
void WCHeroSelectPanel::InitData() {
  std::vector<std::shared_ptr<HeroData>> heroes;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    const auto* row = TableWarChessBlo::GetWarChessHero(hero->heroId);
    if (row && row->canJoinTeam) heroes.push_back(hero);
  }
  std::ranges::reverse(heroes);
  const int wanted = WarChessCopyManager::IsNeedGuide() ? TableConfig::WarChessGuideDragHero : 0;
  std::ranges::stable_sort(heroes, {}, [=](const auto& hero) {
    // The sort is stable, so the reversed order holds within a rank. From 11, 12, 13, 14 with 12
    // in the team and 13 wanted comes 12, 13, 14, 11.
    return war_chess::IsInTeam(hero->heroId) ? 0 : hero->heroId == wanted ? 1 : 2;
  });
  heroIds.Show(heroes, [this](WCHeroSelectCell& cell, const auto& hero) {
    // Read when a card is filled, so a refresh after `Choose` moves the mark.
    cell.SetContent(*hero, hero->heroId == chosenHeroId);
  });
}

void WCHeroSelectPanel::Choose(int heroId) {
  chosenHeroId = heroId;
  heroIds.Refresh();
}
