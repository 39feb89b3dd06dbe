/*
 * Splits a catalogue's list into owned and missing heroes, keeping their order, and turns a place
 * in the whole list into one in the part.
 */
#include "features/heroes/views/FormationPokedexHeroInfo.h"

#include "features/collections/pokedex/PokedexHeroPreviewData.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableHero.h"

static FormationPokedexHeroInfo InfoOf(const PokedexHeroPreviewData& preview) {
  // A hero without a table row is still listed, with both flags false.
  const TableHero* row = preview.HeroData();
  const auto* model = row ? TableSailorModelBlo::GetTableSailorModel(row->modelId) : nullptr;
  return {.heroId = preview.heroId, .isHero = row && row->isHero == 1, .isFullAnim = model && model->IsMain == 1};
}

static FormationPokedexHeroInfo::List Those(bool areOwned, const FormationPokedexHeroInfo::Previews& previews,
                                            int& curIndex) {
  FormationPokedexHeroInfo::List heroes;
  // Kept apart because curIndex is overwritten during the loop. If the heroes at 0 and 2 are owned
  // and 1 is not, a curIndex of 2 becomes 1 in the owned list. In the list of missing ones it
  // stays 2, as the wanted hero is skipped.
  const int wanted = curIndex;
  for (int index = 0; const auto& preview : previews) {
    const bool isWanted = index++ == wanted;
    if ((preview->heroStatus == HeroStatus::kHave) != areOwned) continue;
    if (isWanted) curIndex = static_cast<int>(heroes.size());
    heroes.push_back(InfoOf(*preview));
  }
  return heroes;
}

FormationPokedexHeroInfo::List FormationPokedexHeroInfo::GetAllPokedexHeroInfo(const Previews& previews,
                                                                               int& curIndex) {
  return Those(true, previews, curIndex);
}

FormationPokedexHeroInfo::List FormationPokedexHeroInfo::GetAllPokedexHeroInfoCantHave(const Previews& previews,
                                                                                       int& curIndex) {
  return Those(false, previews, curIndex);
}
