/*
 * Keeps the state of the hero and ship collection as the server reports it, and works out from it
 * what is owned, activated or ready to claim. Replies set off one another: a claim asks for the
 * red points, their reply asks for the collection, and Receive then tells the pages to redraw.
 * Look chooses the unit whose goals are worked out, and `claimed` holds the rows already claimed
 * for it. The bar fields are derived in GetBarShowValue, which has to run after each change of
 * curBarId.
 */
#include "features/collections/review/PokedexReviewData.h"

#include "base/Cells.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/PokedexReviewDataBlo.h"

static const LoginDataEntry<PokedexReviewData> pokedexReviewDataEntry;

using namespace CommonEvent;

void PokedexReviewData::Listen() {
  On([this](const msg::SCGetCollectionInfo& reply) { Receive(reply); });
  On([this](const msg::SCGetUnitReward& reply) { Claim(reply.getIds, reply.collectionValue); });
  On([this](const msg::SCGetUnitSingleReward& reply) { Claim({reply.rewardId}, reply.collectionValue); });
  // The reply is not read here, so whoever asks has to set activeChapterId first. The event goes
  // out before the fresh collection is in; activatedChapters learns of the chapter only in
  // Receive.
  On([this](const msg::SCActivateChapter&) {
    EventManager::TriggerEvent(ON_ACTIVE_CHAPTER, activeChapterId);
    Ask(msg::CSGetCollectionInfo{});
  });
  On([this](const msg::SCGetCollectionReward& reply) {
    curBarId = reply.currentRewardId;
    GetBarShowValue();
    EventManager::TriggerEvent(ON_POKEDEX_PREVIEW_COLLECTION_UPDATE);
  });
  On([this](const msg::SCGetUnitRedPointState& reply) {
    allRedState = reply.allRedState;
    // The redraw event comes with the reply to this, when red points and collection are both up to
    // date.
    Ask(msg::CSGetCollectionInfo{});
  });
}

void PokedexReviewData::Receive(const msg::SCGetCollectionInfo& reply) {
  barShowCurValue = reply.collectionValue;
  curBarId = reply.currentRewardId;
  collectionChapterInfo = reply.infos;
  // Chapters are only added here; one that a later reply gives another state stays in the set.
  for (const auto& chapter : reply.infos)
    if (chapter->state == 1) activatedChapters.insert(chapter->id);
  // Has to come before the event, because listeners read the bar fields at once.
  GetBarShowValue();
  EventManager::TriggerEvent(ON_POKEDEX_PREVIEW_DATA_UPDATE);
}

// A claim may make other goals and chapters ready.
void PokedexReviewData::Claim(const std::vector<int>& unitRows, int collectionValue) {
  barShowCurValue = collectionValue;
  // Added by hand, so that the goals change before the next full reply. A row that is in the list
  // twice does no harm, since ReviewUnit::Refresh only asks whether it occurs.
  std::ranges::copy(unitRows, std::back_inserter(claimed));
  unit.Refresh(claimed);
  Ask(msg::CSGetUnitRedPointState{});
}

void PokedexReviewData::GetBarShowValue() {
  const auto steps = PokedexReviewDataBlo::GetAllIntimacyBarNum();
  nextBarId = std::max(curBarId, 0) + 1;
  // Past the last step it falls back to that one. With 12 steps and 12 claimed, 13 has no row,
  // nextBarId becomes 12 and isEnd turns true; with 11 claimed, nextBarId is 12 and isEnd stays
  // false. An empty table gives 0 for both nextBarId and the total.
  if (!PokedexReviewDataBlo::GetIntimacyRewardById(nextBarId))
    nextBarId = FieldOr(Last(steps), &TableIntimacyReward::barId, 0);
  barShowTotalValue =
      FieldOr(PokedexReviewDataBlo::GetIntimacyRewardById(nextBarId), &TableIntimacyReward::activeNum, 0);
  isEnd = curBarId >= nextBarId;
}

void PokedexReviewData::Look(int unitType, int id, int chapterId) {
  unit = {unitType, id, chapterId};
  // Has to follow the line above, as the claimed rows are looked up by the new unit. They come
  // from the last collection reply.
  claimed = ClaimedOf(unit);
  unit.Refresh(claimed);
}

// Gathers the claimed rows of all records of one hero or ship. A chapter or unit that the last
// reply did not name gives an empty list, so its goals count as unclaimed.
std::vector<int> PokedexReviewData::ClaimedOf(const ReviewUnit& wanted) const {
  std::vector<int> rows;
  const auto add = [&](const auto& records) {
    for (const auto& record : records) std::ranges::copy(record->hasGetIds, std::back_inserter(rows));
  };
  const auto chapter = Find(collectionChapterInfo, &msg::CollectionChapterInfo::id, wanted.chapterId);
  if (!chapter) return rows;
  if (wanted.type == ReviewUnit::Ship) {
    if (const auto ship = Find(chapter->ships, &msg::CollectionShipInfo::shipId, wanted.id)) add(ship->records);
  } else if (const auto hero = Find(chapter->heros, &msg::CollectionHeroInfo::heroId, wanted.id)) {
    add(hero->records);
  }
  return rows;
}

std::vector<int> PokedexReviewData::MembersOf(int chapterId, int unitType) {
  const auto* chapter = PokedexReviewDataBlo::GetIntimacyChapterById(chapterId);
  if (!chapter) return {};
  // The cell lists ids between semicolons, so 101;102 gives two members.
  return Numbers(unitType == ReviewUnit::Ship ? chapter->chapterShip : chapter->chapterHero, ";");
}

bool PokedexReviewData::IsOwned(int unitType, int id) {
  if (unitType == ReviewUnit::Ship) return Role().IsShipUnlock(id);
  const auto hero = Role().GetHeroData(id);
  return hero && hero->isHave;
}

bool PokedexReviewData::CheckIfCanActive(int chapterId) const {
  // An empty list passes all_of, so a chapter without ships depends on its heroes alone.
  return !IsActivated(chapterId) && std::ranges::all_of(std::array{ReviewUnit::Hero, ReviewUnit::Ship}, [&](int type) {
    return std::ranges::all_of(MembersOf(chapterId, type), [&](int id) { return IsOwned(type, id); });
  });
}

bool PokedexReviewData::IsRed(int chapterId, int unitType, int id) const {
  const auto chapter = Find(allRedState, &msg::GetRedPointState::id, chapterId);
  if (!chapter) return false;
  const auto lit = [id](const auto& units) {
    // The entry alone is not enough: its count of red points has to be above zero.
    return std::ranges::any_of(units, [id](const auto& one) { return one->id == id && one->haveRedPoint > 0; });
  };
  return unitType == ReviewUnit::Ship ? lit(chapter->shipRedState) : lit(chapter->heroRedState);
}

bool PokedexReviewData::GetChapterRed(int chapterId, int unitType) const {
  return std::ranges::any_of(MembersOf(chapterId, unitType), [&](int id) { return IsRed(chapterId, unitType, id); });
}

bool PokedexReviewData::CheckOverallRedState() const {
  const bool isChapterReady =
      std::ranges::any_of(PokedexReviewDataBlo::GetAllIntimacyChapter(), [this](const auto* chapter) {
        return GetChapterRed(chapter->chapterId) || CheckIfCanActive(chapter->chapterId);
      });
  // At 120 of 100 the bar asks for attention. After the last step the total stays at that step's
  // worth, so without isEnd the red point would never go out.
  return isChapterReady || (barShowCurValue >= barShowTotalValue && !isEnd);
}
