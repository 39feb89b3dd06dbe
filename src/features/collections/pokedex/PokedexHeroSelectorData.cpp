/*
 * Answers a tab's questions from the catalogue of PokedexDataMethod at each call and keeps no
 * counts of its own.
 */
#include "features/collections/pokedex/PokedexHeroSelectorData.h"

#include "base/Find.h"
#include "features/collections/pokedex/PokedexDataMethod.h"
#include "tables/TableHeroGroup.h"

using List = PokedexHeroSelectorData::List;

int PokedexHeroSelectorData::HaveCount() const {
  const auto previews = PokedexDataMethod::GetPreviewDataBySelectorData(*this);
  // Goes by the status stored in the previews; a hero with enough fragments is kCanHave and is not
  // counted yet.
  return std::ssize(All(previews, &PokedexHeroPreviewData::heroStatus, HeroStatus::kHave));
}

int PokedexHeroSelectorData::TotalCount() const {
  return std::ssize(PokedexDataMethod::GetPreviewDataBySelectorData(*this));
}

List PokedexHeroSelectorData::GetAllQualityTag() {
  return PokedexDataMethod::GetAllSelectorData(PokedexGroupTag::kQuality);
}
List PokedexHeroSelectorData::GetAllFormationTag() {
  return PokedexDataMethod::GetAllSelectorData(PokedexGroupTag::kFormation);
}
