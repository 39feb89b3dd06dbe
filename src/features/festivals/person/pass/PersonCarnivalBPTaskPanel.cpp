/*
 * Asks the server for the pass's task groups when the panel is enabled, keeps them by type in
 * infos and shows the group whose tab is chosen. Rows are made afresh from infos, curType and
 * speed at each redraw. A claim goes to the server first; its reply marks the task in infos, then
 * the tab hints and rows are redrawn and the new level and experience are sent on as an event.
 */
#include "features/festivals/person/pass/PersonCarnivalBPTaskPanel.h"

#include "common/TaskJump.h"
#include "data/red_points/RedPointTips.h"
#include "features/festivals/Events.h"
#include "features/passes/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableCelebrationPersonPassTask.h"
#include "ui/pages/Page.h"

using State = msg::CelebrationPersonTaskState;

static Class<PersonCarnivalBPTaskPanel> personCarnivalTaskPanelEntry{"PersonCarnivalBPTaskPanel"};

// A part of 0.125 becomes "12.5%"; six significant digits hide float rounding noise, and trailing
// zeros are dropped.
static std::string Percent(float part) { return fmt::format("{:.6g}%", part * 100); }

static bool HasReady(const msg::CelebrationPersonTaskGroup& group) {
  return std::ranges::any_of(group.tasks, [](const auto& task) { return task->state == State::DONE; });
}

void PersonCarnivalBPTaskPanel::OnEnable() {
  On(&PersonCarnivalBPTaskPanel::ShowGroups);
  On(&PersonCarnivalBPTaskPanel::OnReward);
  On(CommonEvent::COMMON_TASK_GET_REWARD,
     [](int taskId) { Ask(msg::CSGetCelebrationPersonPassTaskReward{.taskId = taskId}); });
  On(CommonEvent::COMMON_TASK_JUMP, &PersonCarnivalBPTaskPanel::OnClicJump);
  Tell(msg::CSEnterCelebrationPersonTask{});
}

void PersonCarnivalBPTaskPanel::ShowGroups(const msg::SCEnterCelebrationPersonTask& reply) {
  speed = reply.speedPer;
  speedObj.SetActive(speed > 0);
  num = Percent(speed);
  // A group of a known type replaces the kept one, so a repeated reply adds no duplicates.
  for (const auto& group : reply.taskGroups) infos[group->taskGroupType] = group;
  if (infos.empty()) return;
  // Tabs are made once, so a later reply leaves the player's chosen tab alone.
  if (!tabGroup->IsInit()) {
    std::vector<std::string> names;
    for (const auto& [type, group] : infos) names.push_back(group->taskGroupName);
    tabGroup->InitTab(std::move(names), {this, &PersonCarnivalBPTaskPanel::OnClickTab});
    tabGroup->SwitchTab(1);
  }
  CheckRedPoints();
  RefreshTask();
}

void PersonCarnivalBPTaskPanel::OnClickTab(int index) {
  if (index < 1 || index > std::ssize(infos)) return;
  // Tabs count from 1 in the map's order of types: with types 3 and 7, tab 2 goes one step on and
  // gives 7.
  curType = std::next(infos.begin(), index - 1)->first;
  RefreshTask();
}

// What can be taken comes first, then what is under way.
void PersonCarnivalBPTaskPanel::RefreshTask() {
  const auto group = infos.find(curType);
  if (group == infos.end()) return;
  std::vector<CommonTaskItemData> rows;
  for (const auto& task : group->second->tasks) {
    const auto* row = tableCelebrationPersonPassTaskDao.GetById(task->taskId);
    // Besides skipping tasks without a row, this leaves only states that the order table in the
    // sort has an entry for.
    if (!row || task->state < State::UN_DONE || task->state > State::GET) continue;
    const std::string bonus = speed > 0 ? " +" + Percent(speed) : "";
    rows.push_back({.taskId = task->taskId,
                    .state = task->state,
                    .progress = task->curProgress,
                    .target = row->taskTarget1,
                    .desc = std::string(row->taskDesc),
                    .rewards = CommonMethod::ParseItemBase(row->taskReward),
                    .jumpId = row->targetId,
                    .points = fmt::format("+{}{}", row->addExp, bonus)});
  }
  std::ranges::sort(rows, {}, [](const CommonTaskItemData& task) {
    // The position is the state and the value its rank: state 1 comes first, then 0, then 2. Equal
    // ranks go by task id, which keeps the rows steady between redraws.
    constexpr int order[] = {1, 0, 2};
    return std::pair(order[task.state], task.taskId);
  });
  tasks = std::move(rows);
}

void PersonCarnivalBPTaskPanel::CheckRedPoints() {
  bool isAnyReady = false;
  int tab = 0;
  for (const auto& [type, group] : infos) {
    tabGroup->SetHint(++tab, HasReady(*group));
    isAnyReady |= HasReady(*group);
  }
  // The panel puts the red point out when no group has a reward waiting, but does not light it
  // here.
  if (!isAnyReady) ShowRedPoint(msg::RedPointType::CELEBRATION_PERSON_TASK, false);
}

void PersonCarnivalBPTaskPanel::OnReward(const msg::SCGetCelebrationPersonPassTaskReward& reply) {
  for (const auto& [type, group] : infos) {
    // The kept record itself is changed, so the redraws below see the claim without asking for the
    // list again.
    if (const auto task = Find(group->tasks, &msg::CelebrationPersonTask::taskId, int{reply.taskId}))
      task->state = State::GET;
  }
  CheckRedPoints();
  RefreshTask();
  EventManager::TriggerEvent(CommonEvent::PersonCanival_BPExpChange, int{reply.curLev}, int{reply.curExp});
}

void PersonCarnivalBPTaskPanel::OnClicJump(int targetId) {
  if (auto* page = node.GetAbove<Page>()) GoToTarget(*page, targetId);
}
