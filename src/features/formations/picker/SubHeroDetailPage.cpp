/*
 * Fills the page with one hero's stars, quality, name and assistance bonuses, and keeps the hero
 * and the callback until the player decides.
 */
#include "features/formations/picker/SubHeroDetailPage.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "queries/TableFormationInfoBlo.h"

void SubHeroDetailPage::Show(Hero hero, Callback<void(Hero)> confirmed) {
  node.SetActive(true);
  tarHero = std::move(hero);
  callback = std::move(confirmed);
  starCtr.SetActive(tarHero->star > 0);
  // The star is part of the picture's name, so 3 gives UI_touxiang_03; with 0 stars the picture is
  // hidden.
  starCtr = fmt::format("UI_touxiang_0{}", tarHero->star);
  qualityCtr = std::string(CommonMethod::HeroQualityToString(tarHero->heroQuality));
  nameLabel = tarHero->GetHeroName();
  const auto found = TableFormationInfoBlo::GetTableHeroAssistsByHeroId(tarHero->heroId);
  // Copies the pointers into a list of its own, so that sorting leaves the order of the query's
  // result alone.
  std::vector<TableHeroAssist*> rows(found.begin(), found.end());
  std::ranges::stable_sort(rows, {}, &TableHeroAssist::orderNum);
  attrCell.Show(rows, [this](SubMemberAttribute& cell, const auto* row) { cell.ShowBonus(*row, *tarHero); });
  emptyObj.SetActive(rows.empty());
}

void SubHeroDetailPage::Hide() {
  node.SetActive(false);
  // Lets go of whatever the callback holds; the next Show has to bring a new one.
  callback = nullptr;
}
