/*
 * Shows the selected good with its limits, price and count, and sends it as a purchase or a
 * present. RefreshRightPart stores the good first, because ShowLimits, ShowPrices and MaxBuyCount
 * read it from m_currentHandleData without a check; ResetRightPart clears it and hides the offer.
 * A purchase goes from OnBuyButtonClick to Buy, which waits for Pay, reports the cost through
 * onSend and lets OnSendNetBuy pick the message for the shop.
 */
#include "features/shops/front/ShopRightPart.h"

#include "base/Find.h"
#include "common/ShopDataMethod.h"
#include "data/common/Currencies.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "engine/widgets/Theme.h"
#include "features/bag/page/BagpageParam.h"
#include "features/shops/front/ShopSendPresent.h"
#include "features/shops/goods/ShopCellExtraUI.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"
#include "protocol/shop.h"
#include "protocol/union_buildings.h"
#include "ui/boxes/Confirm.h"
#include "ui/icons/SharedIcon.h"
#include "ui/shared_pages/ExplainPage.h"

static Class<ShopRightPart> shopRightPartEntry{"ShopRightPart"};

using enum msg::ItemBaseType;

void ShopRightPart::OnCreate() {
  // Nothing waits for this answer; SendPresent compares against the latest number that has come
  // in.
  On([this](const msg::SCGetDiamondLimit& reply) { m_LeftDiamondCount = reply.limitCount; });
  ResetRightPart();
}

void ShopRightPart::OfferPresents(ShopSendPresent& panel) {
  // A page that never calls this has no panel, and the present button then stays hidden.
  sendPresentPart = panel;
  Ask(msg::CSGetDiamondLimit{.playerId = Me().playerId});
}

void ShopRightPart::ResetRightPart() {
  m_currentHandleData.reset();
  offer.SetActive(false);
  nothing.SetActive(true);
}

void ShopRightPart::RefreshRightPart(const ShopCellToRightParam& param, int curShopType) {
  // A copy, so the good shown here does not depend on the card it came from.
  m_currentHandleData = param;
  m_curShopType = curShopType;
  offer.SetActive(true);
  nothing.SetActive(false);
  const msg::ItemBase& thing = param.Thing();
  itemIcon->Refresh(thing, CommonIcon::NoCount, true);
  m_titleName = ShopDataMethod::GetGoodNameText(&thing);
  m_content = ShopDataMethod::GetGoodDesText(thing.id, thing.type);
  ShowLimits();
  ShowPrices();
  OnRefreshMoneyText();
  explainButton.SetActive(curShopType == msg::ShopType::HEISHI);
  // Only goods without a limit can be given away, and only where the page has offered a panel.
  SendPresentButton.SetActive(sendPresentPart && param.shopGood->canGiveAway == 1 && !param.IsLimited());
  // The limit of the new good is set before the count, so that the count is not measured against
  // that of the good before.
  count->SetLimit(MaxBuyCount());
  count = 1;
}

void ShopRightPart::ShowLimits() {
  using enum msg::ShopTimeLimitType;
  constexpr std::pair<int, const char*> periods[] = {{DAY, "shop_limit_daliy"},
                                                     {WEEK, "shop_limit_weekly"},
                                                     {MONTH, "shop_limit_monthly"},
                                                     {LIFETIME, "shop_limit_lifetime"},
                                                     {ACTIVITY_LIFETIME, "shop_limit_activity"}};
  const auto& good = *m_currentHandleData;
  std::string words;
  // Stock shared by the union or the server leads the text, then comes the period, then what the
  // player may still buy.
  if (good.m_shopLimit == msg::ShopLimitType::UNION) words = T("Global_union", good.GlobalLeft()) + "  ";
  if (good.m_shopLimit == msg::ShopLimitType::GLOBAL) words = T("Global_server", good.GlobalLeft()) + "  ";
  // A time limit outside the table adds no word.
  if (const auto* period = Find(periods, &std::pair<int, const char*>::first, good.m_shopTimeLimit)) {
    words += T(period->second) + " ";
  }
  words += good.IsSellOut() ? T("shop_limit_cantBuy") : fmt::to_string(good.PersonalLeft());
  m_limitText.SetActive(good.IsLimited());
  m_limitText = words;
}

void ShopRightPart::ShowPrices() {
  const auto& good = *m_currentHandleData;
  const msg::ItemBase& price = good.Price();
  sale.SetActive(good.IsOnSale());
  // A discountRate of 7000 reads "70%". It is written even when the sale mark is hidden.
  OnSaleRedLineText = fmt::format("{}%", good.shopGood->discountRate / 100);
  orginalPrice = int{price.num};
  discountPrice = good.SalePrice();
  for (const auto* coin : {&totalCoin, &haveCoin})
    (*coin)->SetSpriteName(CommonMethod::GetCoinUIIcon(price.type, price.id));
  const bool isSoul = good.CostsSouls();
  // The button leads to where more can be had: the bag for souls, the recharge page for diamonds.
  // For other currencies it is hidden.
  addMonotyBtn.SetActive(isSoul || price.type == DIAMOND);
  addMonotyBtn->PageString = isSoul ? "BagPage" : "RechargePage";
  addMonotyBtn->programParam =
      isSoul ? Any(BagpageParam{.tabtype = BagTabButtomType::BagDerise, .isShopDebris = true}) : Any();
}

int64_t ShopRightPart::Have() const {
  const msg::ItemBase& price = m_currentHandleData->Price();
  // Items are counted by their id, while for a currency the type is enough.
  return price.type == ITEM ? Root().GetItemCountById(price.id, ITEM) : Coins().GetHaveCoinByType(price.type);
}

void ShopRightPart::OnRefreshMoneyText() {
  // Can run without a good, since OnFrame calls it even after a reset.
  if (m_currentHandleData) m_haveMoney = ShopDataMethod::ConvertMoneyToDisplayText(Have());
}

// Asks anew in each frame, so the amount follows every change without an event.
void ShopRightPart::OnFrame() { OnRefreshMoneyText(); }

// Diamonds can be had at any time, so they set no limit.
int ShopRightPart::MaxBuyCount() const {
  const auto& good = *m_currentHandleData;
  const msg::ItemBase& price = good.Price();
  const int64_t atOnce = good.shopGood->maxCountPerTrade;
  // With 8 left for the player and 5 allowed at once, this is 5.
  int64_t most = good.IsLimited() ? std::min<int64_t>(good.PersonalLeft(), atOnce) : atOnce;
  // COIN1 is left out of the money check as well, and so is a price of 0.
  if (price.type != DIAMOND && price.type != COIN1 && price.num != 0) {
    const int64_t money = price.type == ITEM ? Have() : ShopDataMethod::GetTotalHaveMoneyCanConsume(price.type);
    // With 700 in hand and a sale price of 200, 700 / 200 lowers the 5 to 3. A sale price of 0
    // would divide by zero, so it gives 0 instead.
    most = std::min(most, good.SalePrice() > 0 ? money / good.SalePrice() : 0);
  }
  // At least 1 even for a player who cannot afford one; whether the purchase goes ahead is then up
  // to Pay.
  return static_cast<int>(std::max<int64_t>(most, 1));
}

int64_t ShopRightPart::TotalCost(int number) const {
  const auto& good = *m_currentHandleData;
  // A discounted good costs the same for each piece. Otherwise the times already bought go into
  // the sum as well, so it need not be number times price.
  if (good.IsOnSale()) return number * good.SalePrice();
  return ShopDataMethod::GetTotalCost(good.GoodIndex(), good.shopGood->curBuyTimes, number, good.Price().num, 1);
}

void ShopRightPart::OnClickTab(int number) {
  if (!m_currentHandleData) return;
  const int currency = m_currentHandleData->Price().type;
  // A count of 0 shows the price of one.
  const int64_t total = TotalCost(std::max(number, 1));
  m_totalMoney = ShopDataMethod::ConvertMoneyToDisplayText(total);
  // Only COIN3 turns the sum to the bad colour when it falls short.
  m_totalMoney->SetColor(currency == COIN3 && !ShopDataMethod::IsGoldEnough(total) ? theme::Bad : theme::Ink);
  ShopDataMethod::CreateTipWhenNeeded(m_goldBubbleTip, currency, total, 0, 40, m_totalMoney->node);
}

void ShopRightPart::OnClickCoinIconBtn() {
  const msg::ItemBase& price = m_currentHandleData->Price();
  CommonMethod::ShowDescription(price.id, CommonMethod::GetTextureType(price.type), price.type, -1);
}

void ShopRightPart::OnClickExplainButton() {
  OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::ShenMiShop});
}

// --- buying

void ShopRightPart::OnBuyButtonClick() {
  const auto& good = m_currentHandleData;
  // The first reason that holds is the one shown. The missing good has to be tested first, as the
  // next two tests look into it.
  const char* refusal = !good                                               ? "shop_selectItem"
                        : ShopCellExtraUI::WaitsForChapter(*good->shopGood) ? "shop_limit_needPassChapter"
                        : good->IsSellOut()                                 ? "shop_itemisLimited"
                        : count->Count() < 1                                ? "shop_selectItemCount"
                                                                            : nullptr;
  if (refusal) return Tip(T(refusal));
  Run(Buy(*good, count->Count()));
}

// Takes the good by value, because the player may select another one while Pay waits.
Routine ShopRightPart::Buy(ShopCellToRightParam good, int quantity) {
  const msg::ItemBase& price = good.Price();
  // Worked out before the wait, since TotalCost reads the current good and not the parameter.
  const int64_t total = TotalCost(quantity);
  if (!co_await Pay(price.type, total, price.id)) co_return;
  // Reported before the message leaves, so that the cost is on record when the answer comes.
  onSend(good.GoodIndex(), CommonMethod::GetCostData(price.type, total, price.id));
  OnSendNetBuy(good.GoodIndex(), quantity);
}

// The arena and the ladder have a way of their own to buy, but not in the mall.
void ShopRightPart::OnSendNetBuy(int goodIndex, int quantity) const {
  using enum msg::ShopType;
  Log::Info("<color=green>发送数量 :{}</color>", quantity);
  // Tested first and without regard to isMall, so union shops use their own message in the mall
  // too.
  if (IsShopOfUnion(m_curShopType)) {
    Ask(msg::CSBuyUnionShopItem{.goodIndex = goodIndex, .quantity = quantity});
  } else if (m_curShopType == INTEGRAL && !isMall) {
    Tell(msg::CSBuyIntegralArenaItem{.goodIndex = goodIndex, .quantity = quantity});
  } else if (m_curShopType == ARENA && !isMall) {
    Tell(msg::CSBuyArenaShopItem{.goodIndex = goodIndex, .quantity = quantity});
  } else {
    Ask(msg::CSBuyItem{.playerId = Me().playerId, .goodIndex = goodIndex, .quantity = quantity});
  }
}

Routine ShopRightPart::SendPresent() {
  // A copy for the same reason as in Buy: the selection can change during the wait. It needs a
  // selected good, as there is no check here.
  const ShopCellToRightParam good = *m_currentHandleData;
  if (good.Price().type != DIAMOND) co_return Log::Info("不是钻石无法赠送！");
  const int quantity = std::max(count->Count(), 1);
  const int64_t total = quantity * good.SalePrice();
  if (!co_await Pay(DIAMOND, total)) co_return;
  // 3 pieces at 100 need 300: a limit of 300 lets them through, 299 stops them.
  if (m_LeftDiamondCount < total) co_return Tip(T("shopmall_outOfSendDiamond"));
  // The panel gets the price of one piece and the quantity, not the total.
  sendPresentPart->OpenAndInit({.goodIndex = good.GoodIndex(),
                                .quantity = quantity,
                                .name = m_titleName->GetText(),
                                .costDiamond = good.SalePrice(),
                                .leftDiamondCount = m_LeftDiamondCount,
                                .onClose = {this, &ShopRightPart::OnRefreshMoneyText}});
}

template ClassInfo& ClassInfo::Of<ShopRightPart>();
