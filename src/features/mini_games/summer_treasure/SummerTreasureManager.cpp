/*
 * Keeps the state of the draw pools as the server tells it and joins it with the reward tables for
 * display. The Keep overloads are the way in: one replaces everything, the other a single pool.
 * The queries build fresh display lists from the tables and add how often each reward has been
 * drawn, so they follow the latest message without a cache of their own. Draws are checked against
 * the player's items before they are sent.
 */
#include "features/mini_games/summer_treasure/SummerTreasureManager.h"

#include "data/player/StaticData.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/ItemStrings.h"
#include "tables/TableSummerRecruitNormalReward.h"
#include "tables/TableSummerRecruitRarity.h"
#include "tables/TableSummerRecruitSpecialReward.h"
#include "ui/GlobalLazyMessageManager.h"

static const LoginDataEntry<SummerTreasureManager> summerTreasureManagerEntry;

void SummerTreasureManager::Keep(const msg::SCEnterSummerRecruit& told) {
  EndTime = told.endTime;
  // Pools that the new message no longer lists must not linger from the last one.
  pools.clear();
  for (const auto& pool : told.pools) pools[Pool{int{pool->poolType}}] = *pool;
}

void SummerTreasureManager::Keep(const msg::SCSummerRecruit& told) {
  // A reply without pool data leaves the stored state as it was.
  if (told.poolInfo) pools[Pool{int{told.poolType}}] = *told.poolInfo;
}

// Null until the pool has been told. The pointer leads into pools, so it must not be held across a
// Keep that clears them.
const msg::SummerPoolInfo* SummerTreasureManager::GetPoolInfo(Pool pool) const {
  const auto found = pools.find(pool);
  return found == pools.end() ? nullptr : &found->second;
}

msg::Ref<msg::ItemBase> SummerTreasureManager::CostOf(Pool pool) const {
  const auto* info = GetPoolInfo(pool);
  // Gives the first cost alone, while SendDraw checks all of them.
  return info ? At(info->cost, 0) : nullptr;
}

// An end time of 0 means not active, and the moment of the end itself no longer counts as active.
bool SummerTreasureManager::IsActive() const { return EndTime >= 1 && ServerTimerTool::CurrentUTCJavaTime() < EndTime; }

void SummerTreasureManager::SendDraw(Pool pool, int times) const {
  if (const auto* info = GetPoolInfo(pool)) {
    for (const auto& cost : info->cost) {
      // Multiplies in 64 bits so that large counts can't overflow: 10 draws at 5 each need 50. The
      // first cost that falls short stops the request with a tip.
      if (Root().GetItemCountById(cost->id, cost->type) >= int64_t{times} * cost->num) continue;
      return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SummerTreasurePayFailed");
    }
  }
  Ask(msg::CSSummerRecruit{.poolType = static_cast<int>(pool), .times = times});
}

void SummerTreasureManager::SendGetRecord(Pool pool) {
  // Notes which pool the record was asked for before the request goes out.
  HistoryPoolType = pool;
  Tell(msg::CSSummerRecruitRecord{static_cast<int>(pool)});
}

std::string SummerTreasureManager::NameOfRarity(int id) {
  const auto* row = tableSummerRecruitRarityDao.GetById(id);
  // An unknown rarity shows its number in place of a name.
  return row ? std::string(row->name) : std::to_string(id);
}

// None where the row's reward can't be read.
template <class Row>
static std::optional<SummerWheelItemDisplay> DisplayOf(const Row& row, const msg::SummerPoolInfo* pool) {
  // A reward may hold several items, but the display carries the first.
  const auto items = CommonMethod::ParseItemBase(row.reward);
  if (items.empty()) return {};
  SummerWheelItemDisplay display{.rewardId = row.id,
                                 .item = *items.front(),
                                 .rarityName = SummerTreasureManager::NameOfRarity(row.rarityId),
                                 .maxTimes = row.maxTimes,
                                 .sortOrder = row.sortOrder,
                                 .isTop = row.isTop};
  // Without pool state the reward is still shown, with its drawn count at the default.
  if (!pool) return display;
  for (const auto& drawn : pool->drawnList)
    if (drawn->rewardId == row.id) display.drawnTimes = drawn->times;
  return display;
}

// Skips rows that DisplayOf can't read, so the result may be shorter than the table.
template <class Rows>
static SummerTreasureManager::Displays AllOf(const Rows& rows, const msg::SummerPoolInfo* pool) {
  SummerTreasureManager::Displays displays;
  for (const auto* row : rows)
    if (auto display = DisplayOf(*row, pool)) displays.push_back(std::move(*display));
  return displays;
}

auto SummerTreasureManager::GetRewards(Pool pool) const -> Displays {
  // The two tables have different row types, hence the templates above. Any pool other than Normal
  // reads the special table.
  return pool == Pool::Normal ? AllOf(tableSummerRecruitNormalRewardDao.CacheList(), GetPoolInfo(pool))
                              : AllOf(tableSummerRecruitSpecialRewardDao.CacheList(), GetPoolInfo(pool));
}

auto SummerTreasureManager::GetWheelSlotItems(Pool pool) const -> Displays {
  auto items = GetRewards(pool);
  // False sorts before true, so sold out rewards go to the back and sortOrder decides within each
  // half: orders 1, 2, 3 with 1 sold out become 2, 3, 1.
  std::ranges::stable_sort(items, {}, [](const auto& item) { return std::pair(item.IsSoldOut(), item.sortOrder); });
  return items;
}

auto SummerTreasureManager::GetOtherPoolItems(Pool pool) const -> Displays {
  constexpr int onTheWheel = 7;
  Displays others;
  // The first seven places of the sorted list are on the wheel. With ten rewards, two of them sold
  // out, three are left over and just one of those is returned.
  for (auto& item : GetWheelSlotItems(pool) | std::views::drop(onTheWheel))
    if (!item.IsSoldOut()) others.push_back(item);
  return others;
}

bool SummerTreasureManager::IsPoolSoldOut(Pool pool) const {
  const auto items = GetRewards(pool);
  // A negative maxTimes means without limit; 0 still counts as a limit.
  const auto isLimited = [](const SummerWheelItemDisplay& item) { return item.maxTimes >= 0; };
  // The first test is needed because all_of is true when no reward is limited, which would make an
  // unlimited or empty pool look sold out. Rewards without limit don't keep a pool open once the
  // limited ones are gone.
  return std::ranges::any_of(items, isLimited) &&
         std::ranges::all_of(items, [&](const auto& item) { return !isLimited(item) || item.IsSoldOut(); });
}

std::optional<SummerWheelItemDisplay> SummerTreasureManager::GetRewardDisplay(int rewardId, Pool pool) const {
  if (pool == Pool::Normal) {
    const auto* row = tableSummerRecruitNormalRewardDao.GetById(rewardId);
    return row ? DisplayOf(*row, GetPoolInfo(pool)) : std::nullopt;
  }
  const auto* row = tableSummerRecruitSpecialRewardDao.GetById(rewardId);
  // Empty for an unknown id as well as for a reward that can't be read, so callers must check
  // before use.
  return row ? DisplayOf(*row, GetPoolInfo(pool)) : std::nullopt;
}
