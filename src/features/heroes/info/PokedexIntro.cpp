/*
 * Passes a hero's collection text through TransferText into the lined text; without a table row an
 * empty string goes in.
 */
#include "features/heroes/info/PokedexIntro.h"

#include "data/heroes/HeroData.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<PokedexIntro> pokedexIntroEntry{"PokedexIntro"};

// Without heroData the answer is no.
bool PokedexIntro::IsStoryOnly(const HeroData& hero) { return hero.heroData && hero.heroData->isHero != 1; }

void PokedexIntro::Show(int heroId) {
  const auto* row = TableHeroBlo::GetTablePokedex(heroId);
  m_PokedexDesText = TableTextBlo::TransferText(FieldOr(row, &TablePokedex::heroIntro, ""));
}
