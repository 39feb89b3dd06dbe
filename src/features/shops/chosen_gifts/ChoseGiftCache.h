#pragma once
#include "data/LoginDataOf.h"
#include "tables/ItemStrings.h"

namespace msg {
struct ActivityGiftInfo;
}

// One of the places of a gift, and what may go there.
struct ChoseGiftSlotCache {
  static constexpr int NO_SELECT_ITEM = -1;
  ItemList items;
  int selectItemIndex = NO_SELECT_ITEM;
  bool IsFixed() const { return items.size() == 1; }
};

struct ChoseGift_GiftCache {
  int64_t giftId = 0;
  std::vector<ChoseGiftSlotCache> slots = {};
  int FirstEmptySlotIndex() const;  // -1: all are filled
};

struct ChoseGiftChoices {
  std::vector<ChoseGift_GiftCache> gifts;  // as the server lists them
  int selectGiftIndex = 0;
};

// How the player has composed the gifts. It stays until the login ends, or until there are other gifts.
class ChoseGiftCache : public LoginDataOf<ChoseGiftChoices> {
 public:
  void Update(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& offers);
};
