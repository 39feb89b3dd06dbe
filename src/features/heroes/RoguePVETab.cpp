/*
 * Shows the name, description and properties of the chosen hero; without one, the earlier contents
 * stay.
 */
#include "features/heroes/RoguePVETab.h"

#include "data/heroes/HeroData.h"

static Class<RoguePVETab> roguePVETabEntry{"RoguePVETab"};

void RoguePVETab::OnShowTab() {
  UIFormationTab::OnShowTab();
  const auto hero = ChosenHero();
  if (!hero) return;
  heroName = hero->GetHeroName();
  heroDesc = hero->GetHeroDesc();
  properties->InitPropertyData(*hero);
}
