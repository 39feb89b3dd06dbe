/*
 * Keeps the places of every offered gift and what the player has put into each. Update takes the
 * server's list: if it holds the same gifts, their choices carry over, otherwise the places are
 * built anew from the config tables. The page then writes choices straight into the slots and asks
 * FirstEmptySlotIndex before it buys.
 */
#include "features/shops/chosen_gifts/ChoseGiftCache.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "protocol/gift.h"
#include "tables/TableGiftChoosenPermanentConfig.h"
#include "tables/TableGiftChoosenPermanentReward.h"

static const LoginDataEntry<ChoseGiftCache> choseGiftCacheEntry;

int ChoseGift_GiftCache::FirstEmptySlotIndex() const {
  const auto empty = std::ranges::find(slots, ChoseGiftSlotCache::NO_SELECT_ITEM, &ChoseGiftSlotCache::selectItemIndex);
  return empty == slots.end() ? -1 : static_cast<int>(empty - slots.begin());
}

// "0,101;0,102": the second number is the row that lists what may go there.
static std::vector<ChoseGiftSlotCache> SlotsOf(int64_t giftId) {
  std::vector<ChoseGiftSlotCache> slots;
  const auto* config = tableGiftChoosenPermanentConfigDao.GetById(static_cast<int>(giftId));
  for (const auto piece : text::Split(config ? config->reward : std::string_view(), ";", text::Empty::Drop)) {
    const auto parts = text::Split(piece, ",");
    // A piece without a second number gets row 0. The slot is added even if it ends up without
    // items, so slot numbers keep matching the config.
    const int id = parts.size() > 1 ? text::ParseOr(parts[1], 0) : 0;
    const auto* rewards = tableGiftChoosenPermanentRewardDao.GetById(id);
    ChoseGiftSlotCache slot{.items = CommonMethod::ParseItemBase(rewards ? rewards->rewards : std::string_view())};
    if (slot.items.empty()) Log::Error("a place of the gift {} has nothing to choose from", giftId);
    // A single item leaves nothing to choose, so it counts as chosen and FirstEmptySlotIndex
    // passes over it.
    if (slot.IsFixed()) slot.selectItemIndex = 0;
    slots.push_back(std::move(slot));
  }
  return slots;
}

void ChoseGiftCache::Update(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& offers) {
  // One new gift drops the choices of all: going from {7, 9} to {7, 12} also rebuilds 7.
  const bool isSame = gifts.size() == offers.size() && std::ranges::all_of(offers, [this](const auto& offer) {
                        return Find(gifts, &ChoseGift_GiftCache::giftId, int64_t{offer->giftId});
                      });
  std::vector<ChoseGift_GiftCache> renewed;
  // Walks the offers and not the old list, so that one index fits both the page's gifts and these.
  for (const auto& offer : offers) {
    const auto* known = isSame ? Find(gifts, &ChoseGift_GiftCache::giftId, int64_t{offer->giftId}) : nullptr;
    renewed.push_back(known ? *known : ChoseGift_GiftCache{offer->giftId, SlotsOf(offer->giftId)});
  }
  gifts = std::move(renewed);
  // The old index may lie beyond the new list.
  if (!isSame) selectGiftIndex = 0;
}
