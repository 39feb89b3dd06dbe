#pragma once
#include "base/Callback.h"
#include "features/collections/pokedex/PokedexHeroPreviewData.h"
#include "features/collections/pokedex/PokedexHeroSelectorData.h"

// The catalogue of all heroes, owned or not: for each selector its previews, sorted.
class PokedexDataMethod {
 public:
  using Previews = std::vector<std::shared_ptr<PokedexHeroPreviewData>>;
  struct Group {
    PokedexHeroSelectorData selector;
    Previews previews;
  };

  // Builds it anew. With `mutilThread` that happens in the next frame: it reads the player's data, which belongs to
  // the main thread. `onFinish` hears whether it worked; a second build meanwhile is refused.
  static void BuildCache(Callback<void(bool)> onFinish, bool mutilThread);
  static bool VaildBuildCacheOperation();

  static const std::vector<Group>& PokedexGrouppingCache();  // built at first use
  static Previews GetPreviewDataBySelectorData(const PokedexHeroSelectorData& selector);
  static PokedexHeroSelectorData::List GetAllSelectorData(PokedexGroupTag tag);

 private:
  static void BuildAllCache(const Callback<void(bool)>& onFinish);
  static bool BuildGrouppingCacheInternal();
};
