/*
 * Shows the player's count of lucky cards beside the cost of a turn, and opens the list of ways to
 * get more or the item's description.
 */
#include "features/mini_games/lucky_cards/LuckyCardDetail.h"

#include "data/player/StaticData.h"
#include "tables/TableConfig.h"
#include "ui/icons/SharedIcon.h"
#include "ui/pages/PageManager.h"

static Class<LuckyCardDetail> luckyCardDetailEntry{"LuckyCardDetail"};

int64_t LuckyCardDetail::CardsOwned() {
  return Root().GetItemCountById(TableConfig::luckyCardCostItemId, msg::ItemBaseType::ITEM);
}

void LuckyCardDetail::Refresh(const msg::Ref<msg::LuckyCardItemCostInfo>& cost) {
  totalNumText = fmt::to_string(CardsOwned());
  // Without a cost the old text stays, so the count can be refreshed before the server has named a
  // price.
  if (cost) luckyCardCostNum = fmt::to_string(+cost->costNum);
}

void LuckyCardDetail::OnClickAddBtn() { OpenPage("LuckGetCardPage"); }

void LuckyCardDetail::OnClickItemIcon() {
  CommonMethod::ShowDescription(TableConfig::luckyCardCostItemId, TextureType::ITEM, msg::ItemBaseType::ITEM, -1);
}
