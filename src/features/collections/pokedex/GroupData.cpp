/*
 * Matches groups with each other and heroes with groups: formations by heroGroupId, qualities by
 * number, other tags never.
 */
#include "features/collections/pokedex/GroupData.h"

#include "queries/TableHeroBlo.h"

using enum PokedexGroupTag;

bool GroupData::isGroup(const GroupData& other) const {
  if (groupTag != other.groupTag) return false;
  if (groupTag == kQuality) return qualityInfo == other.qualityInfo;
  return groupTag == kFormation && groupInfo && other.groupInfo &&
         groupInfo->heroGroupId == other.groupInfo->heroGroupId;
}

bool GroupData::isGroup(int heroId) const {
  const auto* hero = TableHeroBlo::GetTableHero(heroId);
  if (!hero) return false;
  // Rows with isHero other than 1 count as quality -1, whatever their quality field holds.
  if (groupTag == kQuality) return qualityInfo == (hero->isHero == 1 ? hero->quality : -1);
  return groupTag == kFormation && groupInfo && groupInfo->heroGroupId == hero->heroGroupId;
}
