#include "features/welfare/offers/ExchangeAction.h"

#include "common/ShopDataMethod.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerCoinData.h"
#include "data/red_points/RedPointTips.h"

static Class<ExchangeThing> exchangeThingEntry{"ExchangeThing"};
static Class<ExchangeItem> exchangeItemEntry{"ExchangeItem"};
static Class<ExchangeAction> exchangeActionEntry{"ExchangeAction"};

// Equipment can be a price too.
static int64_t OwnedOf(const msg::ActivityCostItem& cost) {
  if (cost.id == 0) return Coins().GetCoinValue(cost.type);
  return Bag().GetItemNumInBagByItemId(CommonMethod::GetItemBagType(cost.id), cost.id, cost.type,
                                       GetItemBindStyle::GetAll);
}

void ExchangeThing::ShowCost(const msg::ActivityCostItem& cost, const char* signAfter) {
  const int64_t owned = OwnedOf(cost);
  const std::string have = ShopDataMethod::ConvertMoneyToDisplayText(owned);
  Show(cost.id, cost.type, signAfter);
  amount = fmt::format("{}/{}", owned < cost.num ? fmt::format("<color=#BA5714>{}</color>", have) : have,
                       ShopDataMethod::ConvertMoneyToDisplayText(cost.num));
  amount.SetActive(cost.num > 0);
}

void ExchangeThing::ShowReward(const msg::ItemBase& reward, const char* signAfter) {
  Show(reward.id, reward.type, signAfter);
  amount = ShopDataMethod::ConvertMoneyToDisplayText(reward.num);
}

void ExchangeThing::Show(int id, int type, const char* signAfter) {
  commonIcon->InitItem(id, type, CommonIcon::NoCount, true);
  sign = signAfter;
}

void ExchangeItem::InitData(const msg::ActivityAward& stage, int activityType) {
  ActivityAwardCell::InitData(stage, activityType);
  remainingNum = T("remainTimes", stage.remainReceiveCounts);
  cost.Show(stage.costItems, [&](ExchangeThing& thing, const auto& item, int index) {
    thing.ShowCost(*item, index + 1 < std::ssize(stage.costItems) ? "+" : "=");
  });
  reward.Show(stage.awards, [&](ExchangeThing& thing, const auto& item, int index) {
    thing.ShowReward(*item, index + 1 < std::ssize(stage.awards) ? "+" : "");
  });
  const bool isShort =
      stage.state == msg::ActivityAwardGetState::NOT_OPEN &&
      std::ranges::any_of(stage.costItems, [](const auto& item) { return OwnedOf(*item) < item->num; });
  marks = isShort ? RewardState::Locked : stage.remainReceiveCounts < 1 ? RewardState::Taken : RewardState::Ready;
}

void ExchangeAction::Refresh(const msg::ActivityDetail& detail) {
  auto stages = detail.awards;
  std::erase_if(stages, [](const auto& stage) { return stage->remainReceiveCounts < 0; });
  std::ranges::stable_partition(stages, [](const auto& stage) { return stage->remainReceiveCounts > 0; });
  demoItem.Show(stages, [&](ExchangeItem& row, const auto& stage) { row.InitData(*stage, detail.activityType); });
  ShowRedPoint(msg::RedPointType::ACTIVITY_EXCHANGE, false);
}
