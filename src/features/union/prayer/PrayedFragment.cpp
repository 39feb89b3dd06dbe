/*
 * Looks the item up once and answers from its row. Without a row the fragment is of no hero and
 * none are owned.
 */
#include "features/union/prayer/PrayedFragment.h"

#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "tables/TableItem.h"

PrayedFragment::PrayedFragment(int itemId) : item(tableItemDao.GetById(itemId)) {}

bool PrayedFragment::IsOfOwnHero() const {
  // The hero's id is kept as text. If it isn't a number, the fragment counts as no hero's.
  const auto heroId = item ? text::Parse<int>(item->extendParams) : std::nullopt;
  std::shared_ptr<HeroData> hero;
  return heroId && Role().CantianHero(*heroId, hero);
}

int64_t PrayedFragment::Owned() const { return item ? Root().GetItemCountById(item->itemId, item->itemType) : 0; }
