/*
 * Fills a pop-up with one cell for each reward in the server's reply, which the opener passes as
 * the page's parameter; each cell shows an icon and a name.
 */
#include "features/mini_games/lucky_cards/NewLuckyCardPreviewPage.h"

#include "data/items/ItemLooks.h"
#include "local_servers/state/Things.h"
#include "tables/ItemStrings.h"

static Class<NewLuckyCardPreviewItem> newLuckyCardPreviewItemEntry{"NewLuckyCardPreviewItem"};
static PageClass<NewLuckyCardPreviewPage> newLuckyCardPreviewPageEntry{"NewLuckyCardPreviewPage", PopUp};

NewLuckyCardPreviewPage::Parameter NewLuckyCardPreviewPage::Sample() {
  return msg::SCLuckyCardRewardsShow{.rewards = sample::Rewards(0, 8)};
}

void NewLuckyCardPreviewPage::DoOpen() {
  QXPage::DoOpen();
  // A null reply gives an empty list instead of being dereferenced.
  const auto shown = Params().GetOr(Parameter());
  item.Show(shown ? shown->rewards : ItemList(),
            [](NewLuckyCardPreviewItem& cell, const auto& reward) { cell.Show(*reward); });
}

void NewLuckyCardPreviewItem::Show(const msg::ItemBase& reward) {
  icon = reward;
  text = CommonMethod::GetCommonName(reward.id, reward.type);
}
