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
};

// Where the player is in the catalogue, kept while its pages lead to each other.
class PokedexStaticData : public LoginDataOf<PokedexChoice> {
 public:
  bool callFromClickCell = false;
  float scrollBarPercentValue = 0;

  void Release() { Reset(); }  // when the catalogue closes
};
