#include "features/welfare/offers/InvestPage.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "features/recharge/RechargeData.h"
#include "features/rewards/ShowReceived.h"
#include "network/Talk.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/icons/SharedIcon.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/scrolling/UIScrollRectMethod.h"

using enum msg::ActivityAwardGetState;

static Class<InvestRewardItem> investRewardItemEntry{"InvestRewardItem"};
static Class<InvestPage> investPageEntry{"InvestPage"};

void InvestRewardItem::InitData(const msg::ActivityAward& stage, int day) {
  dateText.SetActive(day > 0);
  dateText = T("Activity_Invest_DayNum", day);
  reward = stage.awards.empty() ? nullptr : stage.awards[0];
  if (reward) {
    const IconParseInfo look = CommonMethod::IconParse(reward->id, reward->type);
    ::ShowPicture(*rewardItem, look.type, look.iconName);
    itemNum = fmt::format("x{}", reward->num);
  }
  gotSign.SetActive(stage.state == GOT);
  selectSign.SetActive(stage.state == CAN_GET);
}

void InvestRewardItem::OnClickItem() {
  if (reward) CommonMethod::ShowDescription(reward->id, TextureType::ITEM, reward->type, reward->num);
}

void InvestPage::Register() {
  On(&InvestPage::ReceivedPayActivityInvest);
  On(&InvestPage::ReceivedInvestResponse);
}

void InvestPage::Refresh(const msg::ActivityDetail& detail) {
  if (const auto plan = text::Parse<int>(detail.extraParam)) ShowPlan(*plan);
  stages.clear();
  for (const auto& stage : detail.awards) stages.push_back(*stage);
  ShowStages();
  Run(ScrollToNext());
}

void InvestPage::ShowPlan(int state) {
  if (state != NOT_OPEN && state != CAN_GET && state != GOT) return;
  investBtn.SetActive(state == NOT_OPEN);
  getBtn.SetActive(state == CAN_GET);
  gotSign.SetActive(state == GOT);
  if (state == NOT_OPEN) money = std::to_string(TableConfig::activityInvestMoney);
}

void InvestPage::ShowStages() {
  const bool isWeek = stages.size() == sevenRewardItems.size();
  sevenPanel.SetActive(isWeek);
  normalPanel.SetActive(!isWeek);
  if (isWeek) {
    sevenRewardItems.Show(stages, [](InvestRewardItem& cell, const auto& stage) { cell.InitData(stage, 0); });
  } else {
    rewardItemIns.Show(stages, [](InvestRewardItem& cell, const auto& stage, int day) {
      cell.InitData(stage, day + 1);
      cell.ShowPicture(fmt::format("cz-{}", std::min(day + 1, 8)));
    });
  }
}

Routine InvestPage::ScrollToNext() {
  co_await NextFrame();
  const auto cells = rewardItemIns.Shown();
  if (cells.empty()) co_return;
  const size_t taken = std::ranges::count(stages, GOT, &msg::ActivityAward::state);
  UIScrollRectMethod::ScrollToItem(rewardRoot, &cells[std::min(taken, cells.size() - 1)]->node);
}

void InvestPage::OnClickInvest() { Tell(msg::CSPayActivityInvest{.activityId = activityId}); }
void InvestPage::OnClickGetReward() { Tell(msg::CSGetActivityInvestReward{.activityId = activityId}); }

void InvestPage::ReceivedPayActivityInvest(const msg::SCPayActivityInvest& order) {
  if (!order.success) return;
  if (!Me().isOpenCharge) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("chargeNotOpen");
  RechargeData::Instance().SendChargeMsg(order.paymentId);
}

void InvestPage::ReceivedInvestResponse(const msg::SCGetActivityInvestReward& reply) {
  if (reply.activityId != activityId) return;
  ShowPlan(reply.activityState);
  ItemList received;
  for (const auto& now : reply.rewardStates) {
    auto* stage = Find(stages, &msg::ActivityAward::id, int64_t{now->rewardId});
    if (!stage) continue;
    if (stage->state == CAN_GET && now->state == GOT) std::ranges::copy(stage->awards, std::back_inserter(received));
    stage->state = now->state;
  }
  ShowStages();
  ShowReceived(std::move(received));
}
