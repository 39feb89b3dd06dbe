#include "features/welfare/recharging/ContinuousRechargePage.h"

#include "common/Purchase.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "features/welfare/recharging/RechargeDays.h"
#include "network/Talk.h"

using enum msg::ActivityAwardGetState;

static PageClass<ContinuousRechargePage> continuousRechargePageEntry{"ContinuousRechargePage"};

void ContinuousRechargePage::DoOpen() {
  ultimate.SetActive(false);
  SetGifts(nullptr);
  On(&ContinuousRechargePage::SCBuyDiscountGoods);
  ActivityPage::DoOpen();
}

void ContinuousRechargePage::OnGetActivityDetail(const msg::ActivityDetail& detail) {
  const RechargeDays stages(detail);
  demoItem.Show(stages.days, [&](RechargeAward& day, const auto& stage) { day.InitData(*stage, detail.activityType); });
  ultimate.SetActive(bool(stages.last));
  if (stages.last) ultimate->InitData(*stages.last, detail.activityType);
  if (stages.today) {
    const auto before = std::ranges::find(stages.days, stages.today) - stages.days.begin();
    dayLeft = fmt::format("{}/", before + (stages.today->state != NOT_OPEN));
    activityAwardId = stages.today->id;
  }
  dayRight = std::to_string(stages.days.size());
  SetGifts(stages.today ? stages.today->attach : nullptr);
  ShowRedPoint(msg::RedPointType::ACTIVITY_CONTINUE_PAY, IsAnyReady(detail.awards));
}

void ContinuousRechargePage::SetGifts(const msg::Ref<msg::AttachActivityInfo>& attach) {
  const bool hasGift = attach && !attach->costItems.empty();
  giftcontent.SetActive(hasGift);
  if (!hasGift) return;
  costItem = *attach->costItems[0];
  giftParent = attach->rewards;
  giftPrice->SetData(costItem, costItem.num);
  ShowGiftState(attach->state);
}

void ContinuousRechargePage::ShowGiftState(int state) {
  giftMarks = ActivityAwards(state);
  giftPrice.SetActive(state != GOT);
}

Routine ContinuousRechargePage::BuyGift() {
  if (co_await Pay(costItem.type, costItem.num)) Ask(msg::CSBuyDiscountGoods{.activityAwardId = activityAwardId});
}

void ContinuousRechargePage::SCBuyDiscountGoods(const msg::SCBuyDiscountGoods& reply) {
  ShowGiftState(GOT);
  if (reply.res) ShowReceived(reply.res->awards);
}
