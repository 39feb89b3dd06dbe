/*
 * Holds the state of the season's pass as the server last sent it and answers the panels'
 * questions about it. A reply handler overwrites the fields that its reply carries, lets Changed
 * put out red points and then raises events. Panels read the state while those events run, so the
 * fields must be written first. Handlers whose change is shown as a running bar also keep the
 * values from before.
 */
#include "features/passes/battle_pass/BattlePassData.h"

#include "base/Find.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameUserData.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "features/tasks/DailyActivityManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableGameModuleTargetBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/rewards/RewardState.h"

using namespace CommonEvent;

static const LoginDataEntry<BattlePassData> battlePassDataEntry;

static void ShowPassRewards(const ItemList& rewards) {
  if (!rewards.empty()) ShowReceived(rewards);
}

void BattlePassData::Listen() {
  On(&BattlePassData::SCEnterNavigationPass);
  On(&BattlePassData::SCGetLevelReward);
  On(&BattlePassData::SCGetLevelRewardOneKey);
  On(&BattlePassData::SCBuyPass);
  On(&BattlePassData::SCBuyLevel);
  On(&BattlePassData::SCGetTaskReward);
  On(&BattlePassData::SCGetActiveReward);
}

// The server lights the red points; here they only go out.
void BattlePassData::Changed() const {
  using enum msg::RedPointType;
  // State 1 is a reward that waits to be claimed; one such lane at any level keeps the point lit.
  const auto waits = [](const auto& level) { return level->lowState == 1 || level->highState == 1; };
  if (!Find(taskItems, &msg::NavigationPassTaskItem::state, 1)) ShowRedPoint(NAVIGATION_PASS_DAILY_TASK, false);
  if (std::ranges::none_of(levelItems, waits)) ShowRedPoint(NAVIGATION_PASS_LEVEL_REWARD, false);
}

void BattlePassData::NoteLast() {
  // Has to run before a handler writes the new values, or the bars would start where they end.
  LastLv = curLv;
  LastExp = curExp;
  LastActive = curActive;
}

// Replaces the whole state but leaves the Last values alone, since no bar runs after it.
void BattlePassData::SCEnterNavigationPass(const msg::SCEnterNavigationPass& reply) {
  curLv = reply.currLevel;
  curExp = reply.currExp;
  curType = reply.currType;
  curActive = reply.currActive;
  curWeekExp = reply.weekTaskExpProcess;
  remainBuyLv = reply.remainBuyLevel;
  openShop = reply.openShop;
  activeItems = reply.activeItems;
  levelItems = reply.levelItems;
  taskItems = reply.taskItems;
  endTime = reply.endTime;
  Changed();
  EventManager::TriggerEvent(ON_BP_DATA_UPDATE);
  // GetOpenStateById judges by this list, so it is asked for together with the pass.
  DailyActivityManager::RequestDailyActivityList();
}

void BattlePassData::SCGetLevelReward(const msg::SCGetLevelReward& reply) {
  levelItems = reply.levelItems;
  ShowPassRewards(reply.rewards);
  Changed();
  EventManager::TriggerEvent(ON_BP_DATA_UPDATE);
}

void BattlePassData::SCGetLevelRewardOneKey(const msg::SCGetLevelRewardOneKey& reply) {
  levelItems = reply.levelItems;
  ShowPassRewards(reply.rewards);
  Changed();
  EventManager::TriggerEvent(ON_BP_DATA_UPDATE);
}

void BattlePassData::SCBuyPass(const msg::SCBuyPass& reply) {
  curLv = reply.currLevel;
  curExp = reply.currExp;
  curType = reply.currType;
  levelItems = reply.levelItems;
  ShowPassRewards(reply.rewards);
  Tip(T("BP_Buy_Pass_Succ", T(fmt::format("BattlePass_Type_{}", curType))));
  Changed();
  EventManager::TriggerEvent(ON_BP_DATA_UPDATE);
}

// The levels run through the bar first; then all is shown anew.
void BattlePassData::SCBuyLevel(const msg::SCBuyLevel& reply) {
  NoteLast();
  curLv = reply.currLevel;
  curExp = reply.currExp;
  remainBuyLv = reply.remainBuyLevel;
  levelItems = reply.levelItems;
  Changed();
  EventManager::TriggerEvent(ON_BP_LEVEL_CHANGE_BUY);
}

void BattlePassData::SCGetTaskReward(const msg::SCGetTaskReward& reply) {
  NoteLast();
  curLv = reply.currLevel;
  curExp = reply.currExp;
  curWeekExp = reply.weekTaskExpProcess;
  curActive = reply.currActive;
  activeItems = reply.activeItems;
  levelItems = reply.levelItems;
  taskItems = reply.taskItems;
  Changed();
  // The update goes first because Refresh in BPLevelInfoPanel stops a run; raised last, it would
  // end the run that ON_BP_LEVEL_CHANGE starts.
  EventManager::TriggerEvent(ON_BP_DATA_UPDATE);
  if (curActive != LastActive) EventManager::TriggerEvent(ON_BP_ACTIVE_CHANGE);
  // Experience alone is enough: from 20 to 60 within level 3 the bar still runs.
  if (curLv != LastLv || curExp != LastExp) EventManager::TriggerEvent(ON_BP_LEVEL_CHANGE);
}

void BattlePassData::SCGetActiveReward(const msg::SCGetActiveReward& reply) {
  activeItems = reply.activeItems;
  ShowPassRewards(reply.rewards);
  Changed();
  EventManager::TriggerEvent(ON_BP_DATA_UPDATE);
}

msg::Ref<msg::NavigationPassLevelItem> BattlePassData::GetLvItem(int index) const {
  return index >= 0 && index < std::ssize(levelItems) ? levelItems[index] : nullptr;
}

// Levels count from 1 and the list from 0, so level 3 is item 2. The table row is then found by
// that item's id; null means no such level or no row.
const TableNavigationPassLevel* BattlePassData::GetPassLevel(int level) const {
  const auto item = GetLvItem(level - 1);
  return item ? TableBattlePassBlo::GetPassLevel(item->id) : nullptr;
}

// Relies on the list being in rising order of level.
int BattlePassData::GetMaxLevel() const { return levelItems.empty() ? 0 : int{levelItems.back()->level}; }

int BattlePassData::GetDataVersion() const {
  // The row of level 1 speaks for the whole season.
  const auto* first = GetPassLevel(1);
  return first ? first->type : -1;
}

// 30 of 120 gives 0.25. A level without a row, or with no next one, counts as full, which also
// keeps zero and negative numbers out of the division.
float BattlePassData::Progress(int level, int exp) const {
  const auto* row = GetPassLevel(level);
  return row && row->upLevelExp > 0 ? static_cast<float>(exp) / static_cast<float>(row->upLevelExp) : 1.f;
}

// Adds up the experience missing until toLevel and divides it by the exchange rate. From level 3
// with 40 of 100 to level 5, where level 4 needs 200, 60 + 200 = 260 are missing; at a rate of 10
// that costs 26. A remainder is dropped, and a toLevel not above curLv costs 0.
int64_t BattlePassData::PriceOfLevels(int toLevel) const {
  int64_t missing = 0;
  for (int level = curLv; level < toLevel; ++level) {
    const auto* row = GetPassLevel(level);
    // The last level has a negative upLevelExp, which would lower the sum if it were added.
    if (!row || row->upLevelExp < 0) break;
    missing += row->upLevelExp - (level == curLv ? curExp : 0);
  }
  // A rate of zero or less gives a price of 0 instead of a division.
  return TableConfig::NavigationPassExpExchange > 0 ? missing / TableConfig::NavigationPassExpExchange : 0;
}

BattlePassData::Tasks BattlePassData::TasksOfType(int type) const {
  return All(taskItems, [=](const msg::NavigationPassTaskItem& task) {
    const auto* row = TableBattlePassBlo::GetPassTask(task.id);
    // A task without a table row has no type and so appears in neither list.
    return row && row->type == type;
  });
}

BattlePassData::Tasks BattlePassData::WeeklyTaskItems() const { return TasksOfType(1); }

static bool IsCanEnterByGameModule(int targetId) {
  const auto* target = TableGameModuleTargetBlo::GetTarget(targetId);
  // A target without a row, or with no switch named, is not held back.
  return !target || target->switchName.empty() || SwitchManager::Instance().GetSwitchStates(target->switchName);
}

BattlePassData::Tasks BattlePassData::DailyTaskItems() const {
  Tasks tasks = TasksOfType(0);
  // On other servers the list goes out unfiltered and unsorted.
  if (!Account().isClassicServer) return tasks;
  std::erase_if(tasks, [](const auto& task) {
    // The row cannot be null here, since TasksOfType keeps only tasks that have one.
    return !IsCanEnterByGameModule(TableBattlePassBlo::GetPassTask(task->id)->targetId);
  });
  // The id as second key gives tasks of equal rank a fixed order.
  std::ranges::sort(tasks, {}, [](const auto& task) { return std::pair(ReadyFirst(task->state), int{task->id}); });
  return tasks;
}

bool BattlePassData::GetOpenStateById(int targetId) const {
  const auto* target = TableGameModuleTargetBlo::GetTarget(targetId);
  if (!target || target->activityId == 0) return true;
  // Closed only if an entry for this activity says so. An activity that is not in the list counts
  // as open, and so does every one while the list is still empty.
  return std::ranges::none_of(DailyActivityManager::Instance().activityInfos, [=](const auto& entry) {
    const auto& info = *entry.second;
    return info.moduleIndex == target->activityId && (info.isOpen != 1 || info.isSysOpen != 1);
  });
}

bool BattlePassData::GetGoBtnStateById(int targetId) const {
  return GetOpenStateById(targetId) && ModuleEnterUtility::IsCanEnterCheckTargetId(targetId);
}
