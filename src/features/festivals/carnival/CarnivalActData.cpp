/*
 * Keeps the state of the carnival and tells the open page what to redraw. Replies overwrite the
 * stored state first and then call the page through the callbacks in CarnivalPage, so the page
 * reads fresh values. Rewards follow one pattern: mark the reward as taken, refresh the page, then
 * show the items. The red points of the days add up to the one on the town's button.
 */
#include "features/festivals/carnival/CarnivalActData.h"

#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/buttons/TownButton.h"
#include "framework/config/GameConfig.h"
#include "network/Talk.h"
#include "protocol/open_server.h"

static const LoginDataEntry<CarnivalActData> carnivalActDataEntry;
static const TownButton carnivalButton{TownPlace::Events,
                                       "OpenCelebration",
                                       "balloon",
                                       "Carnival",
                                       {.when = [] { return Data<CarnivalActData>().isOpen; },
                                        .redPoint = msg::RedPointType::OPEN_CELEBRATION,
                                        .before = "RoadToStrong"}};

void CarnivalActData::Listen() { On(&CarnivalActData::SetCarnivalActivity); }

void CarnivalActData::SetCarnivalActivity(const msg::SCPushOpenCelebration& push) {
  // Both must hold: with any AuditTag but 0 the carnival counts as closed, whatever the server
  // says.
  isOpen = push.isOpen == 1 && GameConfig::AuditTag == 0;
  startTime = push.staetTime;
  endtime = push.endTime;
}

void CarnivalActData::SetAllDayEnterData(const msg::SCEnterOpenCelebration& reply) {
  currentDay = reply.day;
  endtime = reply.endTime;
  curFinishTaskNum = reply.curFinishTask;
  needFinishTaskNum = reply.rewardFinishTask;
  isGetEndReward = reply.isGetEndReward == 1;
  // emplace starts an empty map, so days missing from this reply don't linger. It also marks the
  // days as told, which SetTPOPRedState requires.
  auto& days = redPoints.emplace();
  for (const auto& point : reply.redPoints) days[point->day] = point->state == 1;
  RefreshFinalReward();
  CarnivalPage.openDayList();
}

void CarnivalActData::SetEnterSomeday(const msg::SCEnterOpenCelebrationDaily& reply) {
  dailyPayNum = reply.dailyPayNum;
  buyGiftTimes = reply.buyGiftTimes;
  isGetLoginReward = reply.isGetDailyLoginReward == 1;
  isGetPayReward = reply.isGetDailyPayReward == 1;
  groupData.Clear();
  for (const auto& group : reply.groups) {
    OrderedMap<int, CarnivalTaskData> tasks;
    for (const auto& task : group->tsaks) {
      // A day not yet reached shows its tasks as NotTime whatever their state: with currentDay 2
      // and enterDay 3, even a finished task. Otherwise the server's number is cast as it is, so 2
      // becomes CanGet, and the order of the enum must not change.
      const auto type = currentDay < enterDay ? CarnivalTaskItemType::NotTime : CarnivalTaskItemType(task->taskState);
      tasks.Set(task->taskId, {type, task->curTargetNum, task->maxTargetNum});
    }
    groupData.Set(group->groupId, std::move(tasks));
  }
  CarnivalPage.showDay();
}

void CarnivalActData::RechargeConditionsAgreed(const msg::SCPushOpenCelebrationPaySuccess& push) {
  dailyPayNum = push.curPay;
  RefreshDay();
}

void CarnivalActData::SetEnterDayRedPoint(bool state) {
  // Changes only a day that the server has told of and adds none.
  if (redPoints && redPoints->contains(enterDay)) redPoints->at(enterDay) = state;
}

void CarnivalActData::SetTPOPRedState() {
  // Before the days were told nothing is known, so the present red point is left alone.
  if (!redPoints) return;
  TPOPRedState = std::ranges::any_of(*redPoints, [](const auto& day) { return day.second; });
  ShowRedPoint(msg::RedPointType::OPEN_CELEBRATION, TPOPRedState);
}

void CarnivalActData::GetDailyLoginReward(const ItemList& items) {
  isGetLoginReward = true;
  RefreshDay();
  ShowReceived(items);
}

void CarnivalActData::GetDailyPayReward(const ItemList& items) {
  isGetPayReward = true;
  RefreshDay();
  ShowReceived(items);
}

void CarnivalActData::GetBuyOCGiftReward(const ItemList& items) {
  // Counted here, since only the items are passed on; the next reply about the day overwrites the
  // count.
  ++buyGiftTimes;
  RefreshDay();
  ShowReceived(items);
}

void CarnivalActData::GetUltimatelyReward(const ItemList& items) {
  isGetEndReward = true;
  CarnivalPage.playHeroAnimation();
  RefreshFinalReward();
  ShowReceived(items);
}

void CarnivalActData::GetCarnivalTaskReward(const ItemList& items) {
  // Only the items are passed in, so the task is found by the groupId and taskId kept from the
  // request. If it isn't found, no task is marked but the items are still shown.
  auto* tasks = groupData.Find(groupId);
  if (auto* task = tasks ? tasks->Find(taskId) : nullptr) task->type = CarnivalTaskItemType::Got;
  RefreshDay();
  ShowReceived(items);
}

void CarnivalActData::RefreshDay() const {
  CarnivalPage.playHeroAnimation();
  CarnivalPage.refreshContent();
}

void CarnivalActData::RefreshFinalReward() const {
  CarnivalPage.showFinalReward(isGetEndReward, curFinishTaskNum, needFinishTaskNum);
}
