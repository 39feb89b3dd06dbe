/*
 * Runs the festival's shop through a chain of two requests. RequestShopInfo asks for the purchase
 * limits, OnSCGetLimitList keeps them and only then asks for the goods, and OnSCGetShopItemList
 * matches the two by `goodIndex`. The order matters, because a good needs its limit to show
 * whether it is sold out. The same chain runs again when the countdown ends and after a refresh by
 * the player.
 */
#include "features/festivals/holiday/FestivalLucyShop.h"

#include "base/Cells.h"
#include "common/ShopDataMethod.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerData.h"
#include "features/festivals/holiday/HolidayBlo.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "ui/pages/PageManager.h"

static Class<FestivalLucyShopItem> festivalLucyShopItemEntry{"FestivalLucyShopItem"};
static Class<FestivalLucyShop> festivalLucyShopEntry{"FestivalLucyShop"};

static constexpr int luckyShop = msg::ShopType::TIME_LIMIT_SHOP;

// The first number of the limit says whose purchases count. For the player the fourth number is
// the limit: 0, 0, 0, 5 with an `amount` of 2 leaves 3. For the server or a union it is the
// second: 1, 100, 0, 0 with a `globalAmount` of 100 leaves 0. Fewer than four numbers or an
// unknown first one give 0, which SetData treats as sold out.
int FestivalLucyShopItem::Remaining(std::string_view limitType, const msg::ShopLimitData& bought) {
  enum { ForPlayer, ForServer, ForUnion };
  const auto limits = Numbers(limitType);
  if (limits.size() < 4) return 0;
  if (limits[0] == ForPlayer) return limits[3] - bought.amount;
  return limits[0] == ForServer || limits[0] == ForUnion ? limits[1] - bought.globalAmount : 0;
}

void FestivalLucyShopItem::SetData(const msg::Ref<msg::ShopGood>& data, const msg::ShopLimitData& limitData) {
  good = data;
  isSellOut = false;
  if (good->shopItem.empty() || good->currency.empty()) return;
  const msg::ItemBase &thing = *good->shopItem[0], &price = *good->currency[0];
  nameLabel = ShopDataMethod::GetGoodNameText(&thing);
  costIcon = CommonMethod::GetCoinUIIcon(price.type, price.id);
  costNumLabel = int{price.num};
  icon->Refresh(thing, CommonIcon::NoCount, false);
  itemNumLabel = thing.num > 1 ? fmt::format("x{}", int{thing.num}) : "";
  // The mark needs a discount price that differs from the price charged. The rate is in
  // thousandths and is shown without decimals, so 8000 becomes "8".
  discountObj.SetActive(!good->discountPrice.empty() && good->discountPrice[0] != price.num);
  discountLabel =
      text::Format(HolidayBlo::GetHolidayText("lucyShop_discount"), fmt::format("{:.0f}", good->discountRate / 1000.));
  isSellOut = Remaining(good->limitType, limitData) < 1;
  sellOutObj.SetActive(isSellOut);
}

void FestivalLucyShopItem::OnItemClick() {
  if (!isSellOut) OpenPage("FestivalLucyShopBuyPage", good);
}

void FestivalLucyShop::Open() {
  FestivalSubContent::Open();
  On(&FestivalLucyShop::OnSCGetLimitList);
  On(&FestivalLucyShop::OnSCGetShopItemList);
  RequestShopInfo();
}

void FestivalLucyShop::RequestShopInfo() const {
  Tell(msg::CSGetLimitList{.shopType = luckyShop, .playerId = Me().playerId, .pageId = -1});
}

void FestivalLucyShop::OnSCGetLimitList(const msg::SCGetLimitList& reply) {
  cacheLimitDictDatas = reply.limitList;
  Tell(msg::CSGetShopItemList{.shopType = luckyShop, .pageId = -1});
}

void FestivalLucyShop::OnSCGetShopItemList(const msg::SCGetShopItemList& reply) {
  shopItemPrefab.Show(reply.shopGoods, [this](FestivalLucyShopItem& item, const auto& good) {
    // A good without an entry among the limits is counted with a fresh ShopLimitData.
    const auto bought = Find(cacheLimitDictDatas, &msg::ShopLimitData::goodIndex, int{good->goodIndex});
    item.SetData(good, bought ? *bought : msg::ShopLimitData());
  });
  ShowRefreshes(reply);
  nextRefresh.SetActive(reply.nextRefreshTime > 0);
  // Without a next refresh the countdown is stopped, so that an earlier one does not go on
  // running.
  if (reply.nextRefreshTime <= 0) return autoRefreshTimeLabel->Stop();
  constexpr int64_t patience = 5000;  // with a server that is late
  // The end lies at least five seconds ahead. If the refresh time has already passed, the shop is
  // thus asked again after five seconds and not at once, over and over.
  autoRefreshTimeLabel->CountTo(
      std::max(int64_t{reply.nextRefreshTime}, ServerTimerTool::CurrentUTCJavaTime() + patience),
      [](TimeSpan left) {
        // Days are folded into the hours: 1 day and 3 hours show as "27".
        const int hours = 24 * left.Days() + left.Hours();
        return text::Format(HolidayBlo::GetHolidayText("lucyShop_next_refresh_time"), fmt::format("{:02}", hours),
                            fmt::format("{:02}", left.Minutes()));
      },
      {this, &FestivalLucyShop::RequestShopInfo});
}

void FestivalLucyShop::ShowRefreshes(const msg::SCGetShopItemList& reply) {
  leftRefreshTime = reply.maxRefreshTimes - reply.refreshTimes;
  const bool isLeft = leftRefreshTime > 0;
  const bool hasPrice = !reply.refreshCost.empty() && reply.refreshCost[0]->num > 0;
  const char* words = isLeft ? "lucyShop_refresh_remain_time" : "lucyShop_refresh_remain_time_lack";
  refreshRemainTimeLabel = text::Format(HolidayBlo::GetHolidayText(words), leftRefreshTime, int{reply.maxRefreshTimes});
  constexpr float timeToRead = 0.5F;  // that the next one is no longer free
  if (!isLeft) refresh->SetInteractable(false);
  // `leftRefreshTime` is read when the delay is over, not now, so a reply that arrives in between
  // is taken into account.
  if (!refresh->Interactable()) CallLater(timeToRead, [this] { refresh->SetInteractable(leftRefreshTime > 0); });
  // At most one of the two shows: free when there is no price, the cost when there is one, and
  // neither when no refresh is left.
  refreshFreeObj.SetActive(isLeft && !hasPrice);
  cost.SetActive(isLeft && hasPrice);
  if (!hasPrice) return;
  const msg::ItemBase& price = *reply.refreshCost[0];
  refreshCostIcon = CommonMethod::GetCoinUIIcon(price.type, price.id);
  refreshCostNumLabel = int{price.num};
}

void FestivalLucyShop::OnRefreshButtonClick() {
  if (leftRefreshTime < 1) return;
  Tell(msg::CSRefreshShop{.shopType = luckyShop});
  refresh->SetInteractable(false);  // a second press would pay again
  RequestShopInfo();                // which lifts that, also after a refusal
}
