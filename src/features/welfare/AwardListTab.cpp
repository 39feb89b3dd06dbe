/*
 * Fills a tab with the award steps of one activity. The activity's type picks a row of settings,
 * the steps are sorted as that row says, and each step becomes a cell. A cell offers the way to
 * the recharge page only while its step is locked and its type is among the recharging ones. One
 * tab class serves four registered names.
 */
#include "features/welfare/AwardListTab.h"

#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "startup/telemetry/ServerDoPointManager.h"

using Activity = msg::ActivityType;

static Class<RechargeAward> rechargeAwardEntry{"RechargeAward"};

namespace {
const Class<AwardListTab> awardListTabs[] = {
    {"CumulativeRecharge"}, {"SingleRecharge"}, {"DiamondsCost"}, {"CumulativeItemCost"}};

enum class AwardOrder { AsTold, TakenLast, ReadyFirst };
struct AwardList {
  int type, redPoint;
  AwardOrder order = AwardOrder::TakenLast;
  bool isSeen = false;  // the point goes out once the player has looked
};
// A row that names no order gets TakenLast, and its point stays lit while an award is ready.
constexpr AwardList awardLists[] = {
    {Activity::AccumulatePay, msg::RedPointType::ACTIVITY_ACCUMULATE_PAY},
    {Activity::SinglePay, msg::RedPointType::ACTIVITY_SINGLE_PAY, AwardOrder::AsTold, true},
    {Activity::DiamondCost, msg::RedPointType::ACTIVITY_COST_DIAMOND},
    {Activity::PayPrivilege, msg::RedPointType::ACTIVITY_PREROGATIVE},
    {Activity::ResourceCostActivity, msg::RedPointType::ACTIVITY_RESOURCE_COST, AwardOrder::ReadyFirst},
};

// The activities that are about recharging, and how the way there is reported.
struct RechargeEntry {
  int type;
  const char* name;
};
constexpr RechargeEntry rechargeEntries[] = {{Activity::AccumulatePay, "AccumulateRecharge"},
                                             {Activity::SinglePay, "SingleRecharge"},
                                             {Activity::ContinuousPay, "ContinuousRecharge"},
                                             {Activity::PlayerReturnActivity, nullptr}};

// Sorts by a pair, a rank and then the id, so equal ranks come out by ascending id. With TakenLast
// the rank is 0 or 1: steps 3 (taken), 5 and 4 (not taken) have the keys (1,3), (0,5) and (0,4),
// and come out as 4, 5, 3.
void SortAwards(std::vector<msg::Ref<msg::ActivityAward>>& steps, AwardOrder order) {
  if (order == AwardOrder::AsTold) return;
  std::ranges::sort(steps, {}, [=](const msg::Ref<msg::ActivityAward>& step) {
    const RewardState state = ActivityAwards(step->state);
    const bool isTaken = step->state == msg::ActivityAwardGetState::GOT;
    return std::pair(order == AwardOrder::ReadyFirst ? ReadyFirst(state) : int{isTaken}, int64_t{step->id});
  });
}
}

void AwardListTab::Refresh(const msg::ActivityDetail& detail) {
  const auto* list = Find(awardLists, &AwardList::type, detail.activityType);
  if (!list) return;
  // A copy, because the detail is const and keeps the order in which it came.
  auto steps = detail.awards;
  SortAwards(steps, list->order);
  if (costNum && !steps.empty()) costNum->SetText(std::to_string(steps[0]->doneValue));
  topImage.SetActive(!detail.imageUrl.empty());
  if (topImage && !detail.imageUrl.empty()) topImage->SetImg(detail.imageUrl);
  demoItem.Show(steps, [&](RechargeAward& row, const auto& step) { row.InitData(*step, detail.activityType); });
  ShowRedPoint(list->redPoint, IsAnyReady(steps) && !list->isSeen);
  if (time && !IsUnderWay()) {
    time->Stop();
    time->node.Get<Text>()->SetText(T("Activity_Not_Open"));
  }
}

void RechargeAward::InitData(const msg::ActivityAward& stage, int activityType) {
  ActivityAwardCell::InitData(stage, activityType);
  const bool isWaiting = ActivityAwards(stage.state) == RewardState::Locked;
  // Only continuous recharging is tied to a day; for other types this is true at once.
  const bool isItsDay = activityType != Activity::ContinuousPay || stage.isToadyActivity == 1;
  goOnBtn.SetActive(isWaiting && isItsDay && Find(rechargeEntries, &RechargeEntry::type, activityType));
  if (!remainingTimes) return;
  remainingTimes.SetActive(activityType == Activity::SinglePay);
  remainingTimes->SetText(std::to_string(stage.remainReceiveCounts));
}

void RechargeAward::OnClickGoON() {
  const auto* entry = Find(rechargeEntries, &RechargeEntry::type, actType);
  // The return activity has a null name, so its button opens the page without a report.
  if (entry && entry->name) ServerDoPointManager::Instance().Send(NormalPointStepType::ChargeEntry, entry->name);
  CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge);
}
