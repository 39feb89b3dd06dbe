/*
 * Fills one row of the list with the heroes that the page above it gives for its index, and
 * updates their marks when the choice changes.
 */
#include "features/home_land/assignment/HomeLandHeroRow.h"

#include "features/home_land/assignment/HomeLandRolePage.h"
#include "features/home_land/Events.h"

static Class<HomeLandHeroRow> homeLandHeroRowEntry{"HomeLandHeroRow"};

void HomeLandHeroRow::OnEnable() { On(CommonEvent::HOME_LAND_CHOSEN_HERO, &HomeLandHeroRow::UpdatePlayerNumer); }

void HomeLandHeroRow::Reload(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  auto* page = node.GetAbove<HomeLandRolePage>();
  if (!page) return;
  heroRow.Show(page->LoadRoleInfo(index),
               [page](HomeLandHero& cell, const HomeLandHeroData& hero) { cell.SetHeroData(*page, hero); });
}

void HomeLandHeroRow::UpdatePlayerNumer() {
  for (const auto& cell : heroRow) {
    // A short last row has cells without a hero, and UpdateChoseState needs one.
    if (cell->node.Active()) cell->UpdateChoseState();
  }
}
