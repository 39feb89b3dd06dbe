#pragma once
#include "data/LoginDataOf.h"
#include "data/pokedex/PokedexHeroPreviewData.h"
#include "data/pokedex/PokedexHeroSelectorData.h"

struct PokedexChoice {
  PokedexGroupTag CurSelectTag = PokedexGroupTag::kQuality;
  std::map<PokedexGroupTag, int> IndexOfSelectorInTag;  // 0 for a tag that it lacks
  PokedexHeroSelectorData CurSelector;
  std::shared_ptr<PokedexHeroPreviewData> CurPreview;
  int IndexOfPreviewList = 0;
  bool callFromClickCell = false;  // a hero is looked at: the catalogue comes back as it was
  float scrollBarPercentValue = 1;
};

// Where the player is in the catalogue, kept while its pages lead to each other.
class PokedexStaticData : public LoginDataOf<PokedexChoice> {
 public:
  void Release() { Reset(); }  // when the catalogue closes
};
