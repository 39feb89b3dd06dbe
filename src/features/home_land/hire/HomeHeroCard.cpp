/*
 * Switches a card between an empty place and a hero with face, energy and skills; both ways set
 * heroId, which the remove button sends on.
 */
#include "features/home_land/hire/HomeHeroCard.h"

#include "common/Formations.h"
#include "queries/TableHomeLandBlo.h"

static Class<HomeHeroCard> homeHeroCardEntry{"HomeHeroCard"};

void HomeHeroCard::SetEmpty() {
  // Otherwise a reused card would still hold the hero shown before.
  heroId = 0;
  emptyContent.SetActive(true);
  normalContent.SetActive(false);
}

void HomeHeroCard::SetItem(const msg::HomeLandHeroInfo& hero) {
  heroId = hero.heroId;
  emptyContent.SetActive(false);
  normalContent.SetActive(true);
  face->Show(heroId, CommonMethod::GetFashionIdByHeroId(heroId), hero.energy);
  skillPref.Show(TableHomeLandBlo::GetHomeHeroSkills(heroId),
                 [](TextureKit& icon, const TableHomeHeroSkill* skill) { icon.SetMain(skill->skillIcon); });
}
