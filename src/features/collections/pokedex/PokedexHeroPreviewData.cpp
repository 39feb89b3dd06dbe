/*
 * Takes a snapshot of one hero for the catalogue. The constructor reads the table row, then the
 * player's fragments, and derives the status from both; the sort and the pages use these stored
 * fields, so later gains of the player need a new object.
 */
#include "features/collections/pokedex/PokedexHeroPreviewData.h"

#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/tasks/TaskData.h"
#include "protocol/task.h"
#include "tables/TableHero.h"
#include "tables/TablePokedex.h"

using enum HeroStatus;

static constexpr int noFragments = 9999, itemType = 1001;

PokedexHeroPreviewData::PokedexHeroPreviewData(int id) : heroId(id), m_heroData(tableHeroDao.GetById(id)) {
  if (!m_heroData) return;
  heroQuality = msg::HeroQuality(m_heroData->quality);
  totalPieces = m_heroData->fragNeedNum;
  if (m_heroData->isHero == 1 && m_heroData->fragItemId != noFragments)
    curPieces = Root().GetItemCountById(m_heroData->fragItemId, itemType);
  // Comes last: CurrentStatus reads m_heroData unchecked and compares the two piece counts.
  heroStatus = CurrentStatus();
}

HeroStatus PokedexHeroPreviewData::CurrentStatus() const {
  if (m_heroData->isHero != 1) {
    const int chapter = FieldOr(TaskData::Instance().chapterInfo, &msg::SCTaskChapterInfo::chapterId, 0);
    // Strictly below: a figure of chapter 3 is still kCantHave in chapter 3 and kHave from chapter
    // 4.
    return GetUnlockLevel() < chapter ? kHave : kCantHave;
  }
  if (const auto hero = Role().GetHeroData(heroId); hero && hero->isHave) return kHave;
  return curPieces >= totalPieces ? kCanHave : kCantHave;
}

bool PokedexHeroPreviewData::InPokedex() const { return m_heroData && m_heroData->heroInManual == 1; }

int PokedexHeroPreviewData::GetUnlockLevel() const {
  return text::ParseOr(FieldOr(tablePokedexDao.GetById(heroId), &TablePokedex::chapterId, ""), 1);
}

int PokedexHeroPreviewData::SortHeroPreviewData(const PokedexHeroPreviewData& a, const PokedexHeroPreviewData& b) {
  const bool hasA = a.heroStatus == kHave, hasB = b.heroStatus == kHave;
  // With only `a` owned this gives 0 - 1 = -1, so `a` leads; ids 5 and 9 of equal standing give 4,
  // so 9 leads.
  return hasA != hasB ? hasB - hasA : b.heroId - a.heroId;
}
