/*
 * Opens the mall and brings the player to the good that the page's parameters name. A text
 * parameter is sent to the server to learn shop, page and good, while a number is used as it is.
 * InitShop then builds the tabs or switches the existing ones, and they call OnClikTabInfo to fill
 * coins and goods. m_queryId hands the good to that callback, so it is set before the tabs are
 * touched.
 */
#include "features/shops/mall/ShoppingPage.h"

#include "data/player/PlayerData.h"
#include "features/shops/items/ShopItemGetPage.h"
#include "protocol/shop.h"

static PageClass<ShoppingPage> shoppingPageEntry{"ShoppingPage"};

void ShoppingPage::OnCreate() { shop->onBought = &ShoppingPage::ShowPurchase; }

void ShoppingPage::DoOpen() {
  QXPage::DoOpen();
  shop->RightPart->OfferPresents(*sendPresentPart);
  LeadToGood();
}

void ShoppingPage::DoReopen() {
  // Coming back without a wanted good leaves the shown page alone, unless the tabs aren't built
  // yet, say because the mall request failed.
  const bool isWanted = Params().GetOr(0) > 0 || !Params().GetOr(std::string()).empty();
  if (isWanted || !TabController->IsInit()) LeadToGood();
}

// The last one who leads here counts.
void ShoppingPage::LeadToGood() {
  opening.Stop();
  opening = Run(InitShop());
}

Routine ShoppingPage::InitShop() {
  msg::Ref<msg::SCQueryShopGoodLocation> place;
  m_queryId = Params().GetOr(0);
  if (const auto wanted = Params().GetOr(std::string()); !wanted.empty()) {
    const auto good = text::Parse<int>(text::Replace(wanted, "queryGoodIndex=", ""));
    if (!good) co_return Log::Error("解析queryGoodIndex 出错 : {}", wanted);
    place = co_await Ask(msg::CSQueryShopGoodLocation{.playerId = Me().playerId, .goodIndex = *good});
    if (place) m_queryId = place->goodIndex;
  }
  if (TabController->IsInit()) {
    // Without a place both ids are 0, and the first shop opens unless some shop has that id.
    if (place || m_queryId)
      TabController->Select(place ? int{place->shopTypeId} : 0, place ? int{place->shopPageId} : 0);
    co_return;
  }
  const auto mall = co_await Ask(msg::CSGetShopMallStruct{});
  if (!mall) co_return;
  TabController->Init(*mall, {this, &ShoppingPage::OnClikTabInfo}, place ? int{place->shopTypeId} : 0,
                      place ? int{place->shopPageId} : 0);
}

void ShoppingPage::OnClikTabInfo(int shopType, int pageId) {
  coins->ShowForMall(shopType);
  shop->Open(shopType, pageId, std::exchange(m_queryId, Params().GetOr(0)));  // a number counts on every page
}

void ShoppingPage::ShowPurchase(const ShopFront::Purchase& purchase) {
  if (purchase.good.shopGood->shopType == msg::ShopType::HEISHI) return;  // what is bought there is used at once
  msg::ItemBase bought = purchase.good.Thing();
  // A pack of 5 bought 3 times makes 15; multiplying as double keeps the product from overflowing
  // an int.
  const int count = ToInt(static_cast<double>(bought.num) * purchase.quantity);
  bought.num = count;
  OpenPage("ShopItemGetPage", ShopItemGetPageParam{.item = bought, .count = count, .showUse = true});
}
