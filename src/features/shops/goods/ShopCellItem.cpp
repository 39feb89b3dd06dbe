/*
 * Fills the card of one good and reports its selection to the shop. InitCell puts the card in its
 * plain state, then ShopCellExtraUI may put a requirement in place of the price or the limit. A
 * click passes through the toggle to OnToggleValueChanged, which calls the shop's callback and
 * plays a glow. After a purchase UpdateLimit changes the counts in `good`, from which the limit
 * and, off sale, the price are drawn again.
 */
#include "features/shops/goods/ShopCellItem.h"

#include "common/ShopDataMethod.h"
#include "data/common/Currencies.h"
#include "features/shops/goods/ShopCellExtraUI.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/shop.h"
#include "queries/TextWithValue.h"

static Class<ShopCellItem> shopCellItemEntry{"ShopCellItem"};

namespace {
CommonEffectResId GlowOf(const ShopCellToRightParam& good) {
  const int currency = good.Price().type;
  // Only in the HEISHI shop does the currency choose the glow: COIN1 keeps the common one, COIN3
  // has its own and the rest share the third.
  if (good.shopGood->shopType != msg::ShopType::HEISHI || currency == msg::ItemBaseType::COIN1) {
    return CommonEffectResId::ShangCheng_tishi_jin;
  }
  return currency == msg::ItemBaseType::COIN3 ? CommonEffectResId::ShangCheng_tishi_zi
                                              : CommonEffectResId::ShangCheng_tishi_lan;
}
}

void ShopCellItem::InitCell(ShopCellToRightParam shown, Selected callBack) {
  good = std::move(shown);
  // Cleared while the toggle is reset, so that a card used again can't report a change to the shop
  // it had before.
  m_callBack = nullptr;
  ToggleSelect->SetQuiet(false);
  m_callBack = std::move(callBack);
  const msg::ItemBase& cost = good.Price();
  NameText = ShopDataMethod::GetGoodNameText(&good.Thing());
  icon->Refresh(good.Thing(), good.Thing().num > 1 ? good.Thing().num : CommonIcon::NoCount, false);
  ShowPrice();
  m_coinIcon = CommonMethod::GetCoinUIIcon(cost.type, cost.id);
  price.SetActive(true);
  for (const auto* extra : {&RedLine, &LvText}) extra->SetActive(false);
  requirement.SetActive(false);
  // Has to come before LoadUI: ShowNeededLevel hides limitText, and ShowLimits would switch it on
  // again.
  ShowLimits();
  if (!ShopCellExtraUI::LoadUI(*good.shopGood, *this)) {
    Log::Info("<color=red>加载额外UI解析失败</color> Value:{}", good.shopGood->preJudge);
  }
}

void ShopCellItem::ClickIt() {
  // A toggle that is on already wouldn't change, so the handler is called directly to tell the
  // shop again.
  if (ToggleSelect->On()) return OnToggleValueChanged(true);
  ToggleSelect->SetOn(true);
}

void ShopCellItem::OnToggleValueChanged(bool isOn) {
  if (!isOn || !m_callBack) return;
  m_callBack(good);
  Run(Glow());
}

Routine ShopCellItem::Glow() {
  co_await NextFrame{};  // a new card has yet to find its place
  CommonEffectManager::Instance().PlayEffectImmediate(GlowOf(good), &icon->node);
}

void ShopCellItem::UpdateLimit(int buyCount) {
  good.Buy(buyCount);
  ShowLimits();
  // Skipped during a sale, so that the price written by SetOnSaleData isn't overwritten.
  if (!good.IsOnSale()) ShowPrice();
}

// The next one may cost more than the last.
void ShopCellItem::ShowPrice() {
  MoneyText = ShopDataMethod::GetTotalCost(good.GoodIndex(), good.shopGood->curBuyTimes, 1, good.Price().num, 1);
}

void ShopCellItem::SetOnSaleData(const std::string& displayRate) {
  RedLine.SetActive(true);
  RedLine = displayRate;
  MoneyText = good.SalePrice();
}

void ShopCellItem::ShowLimits() {
  const int shopType = good.shopGood->shopType;
  const bool isCounted = good.m_shopLimit != msg::ShopLimitType::PLAYER;
  const bool isOfUnion = text::Lower(text::NameOf(static_cast<msg::ShopType>(shopType))).contains("union");
  SoldOutIcon.SetActive(good.IsSellOut());
  limitText.SetActive(good.IsLimited() && !good.IsSellOut());
  gloabLeftTex.SetActive(isCounted && !IsShopOfUnion(shopType));
  if (isCounted) gloabLeftTex = T("shop_gloab_limit", good.GlobalLeft());
  // Union shops put the shared count in limitText and keep gloabLeftTex hidden; with 10 in all and
  // 7 bought, it says 3. Other counted shops can show both, the shared count beside the player's
  // own.
  if (isCounted && IsShopOfUnion(shopType)) {  // whose members share what there is
    limitText = T("shop_gloab_limit", good.GlobalLeft());
  } else if (shopType == msg::ShopType::HOMELAND_SHOP) {
    limitText = good.PersonalLeft();
  } else {
    limitText = TextWithValue(isOfUnion ? "shop_limit_union" : "shop_limit", good.PersonalLeft());
  }
}

void ShopCellItem::ShowRequirement(const std::string& words, const std::string& text) {
  price.SetActive(false);
  requirement.SetActive(true);
  caption = words;
  RankNumText = text;
}

void ShopCellItem::ShowNeededLevel(std::string_view level) {
  limitText.SetActive(false);
  LvText.SetActive(true);
  LvText = std::string(level);
}

template ClassInfo& ClassInfo::Of<ShopCellItem>();
