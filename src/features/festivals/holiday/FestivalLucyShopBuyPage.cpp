/*
 * Shows one good with its price and sends the purchase. Opening keeps the given good in `good`,
 * which the buy button reads later; the button first compares the coins held with the price and
 * sends nothing when they fall short. The server's reply picks the tip, and only a success closes
 * the page.
 */
#include "features/festivals/holiday/FestivalLucyShopBuyPage.h"

#include "common/ShopDataMethod.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerData.h"
#include "features/festivals/holiday/HolidayBlo.h"

static PageClass<FestivalLucyShopBuyPage> festivalLucyShopBuyEntry{"FestivalLucyShopBuyPage", PopUp};

FestivalLucyShopBuyPage::Parameter FestivalLucyShopBuyPage::Sample() {
  using enum msg::ItemBaseType;
  return msg::ShopGood{.goodIndex = 12200,
                       .currency = {msg::ItemBase{.type = COIN2, .num = 20}},
                       .shopItem = {msg::ItemBase{.id = 212001, .type = ITEM, .num = 5}}};
}

void FestivalLucyShopBuyPage::DoOpen() {
  QXPage::DoOpen();
  good = Params().GetOr(Parameter());
  // The lines below read element 0 of both lists, so a null good or an empty list has to end here.
  if (!good || good->shopItem.empty() || good->currency.empty()) return Close();
  On(&FestivalLucyShopBuyPage::OnBought);
  const msg::ItemBase &thing = *good->shopItem[0], &price = *good->currency[0];
  icon->Refresh(thing, thing.num, false);
  nameLabel = ShopDataMethod::GetGoodNameText(&thing);
  descLabel = ShopDataMethod::GetGoodDesText(thing.id, thing.type);
  costIcon = CommonMethod::GetCoinUIIcon(price.type, price.id);
  costLabel = int{price.num};
}

void FestivalLucyShopBuyPage::OnBuyButtonClick() {
  const msg::ItemBase& price = *good->currency[0];
  // Holding exactly the price is enough: at a price of 20, 19 coins bring the tip and 20 send the
  // request.
  if (Coins().GetHaveCoinByType(price.type) < price.num) {
    return Tip(text::Format(HolidayBlo::GetHolidayText("lucyShop_buy_lack_tip"),
                            CommonMethod::GetCurrencyNameByType(price.type)));
  }
  Ask(msg::CSBuyItem{.playerId = Me().playerId, .goodIndex = good->goodIndex, .quantity = 1});
}

void FestivalLucyShopBuyPage::OnBought(const msg::SCBuyItem& reply) {
  const bool isBought = reply.result == msg::ShopResultEnum::BUY_SUCCESS;
  Tip(HolidayBlo::GetHolidayText(isBought ? "lucyShop_buy_tip_success" : "lucyShop_buy_tip_fail"));
  if (isBought) Close();
}
