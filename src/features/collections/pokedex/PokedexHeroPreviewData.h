#pragma once
#include "features/collections/pokedex/GroupData.h"
#include "protocol/Enumerations.h"

struct TableHero;

enum class HeroStatus { kHave, kCanHave, kCantHave };  // kCanHave: the fragments are enough

// A hero in the catalogue, as things stood when this was made.
class PokedexHeroPreviewData {
 public:
  explicit PokedexHeroPreviewData(int id);

  int heroId;
  msg::HeroQuality heroQuality = {};
  int64_t curPieces = 0;
  int totalPieces = 0;
  HeroStatus heroStatus = HeroStatus::kCantHave;

  // Set by the pages.
  int curHeroActionPictorial = 0, totalHeroActionPictorial = 0;
  int IndexOfList = 0;
  PokedexGroupTag showType = PokedexGroupTag::kFormation;

  const TableHero* HeroData() const { return m_heroData; }
  bool InPokedex() const;
  int GetUnlockLevel() const;  // a figure that is no hero is known once this chapter of tasks is over

  // Below 0 where `a` comes first: the owned ones, and among equals the higher id.
  static int SortHeroPreviewData(const PokedexHeroPreviewData& a, const PokedexHeroPreviewData& b);

 private:
  HeroStatus CurrentStatus() const;

  const TableHero* m_heroData;
};
