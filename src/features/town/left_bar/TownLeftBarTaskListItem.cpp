/*
 * Fills one entry of the task list with a task or a hint and acts on its press. A SetData overload
 * sets the icon, the texts and the item type, and the press handler later switches on that type. A
 * task is kept by id and looked up again when needed. For tasks with a deadline, or acceptable
 * ones that still fail CheckGetTime, a timer in OnFrame rewrites the target text and the time
 * left.
 */
#include "features/town/left_bar/TownLeftBarTaskListItem.h"

#include "base/Clock.h"
#include "common/Walks.h"
#include "data/common/Times.h"
#include "data/union/UnionData.h"
#include "engine/layout/Rebuild.h"
#include "engine/lists/ScrollView.h"
#include "features/home_land/HomeRightTaskPageParam.h"
#include "features/open_sea/KraTaskPageParam.h"
#include "features/tasks/ChosenTask.h"
#include "features/tasks/DailyTaskPageParam.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskDataHelper.h"
#include "framework/events/EventManager.h"
#include "framework/time/CdManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/task.h"
#include "scene/LogicBotManager.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/kit/FlowLayout.h"
#include "ui/pages/PageManager.h"

using enum TownLeftBarTaskListItemType;
using enum msg::TaskState;

static Class<TownLeftBarTaskListItem> townLeftBarTaskListItemEntry{"TownLeftBarTaskListItem"};

namespace {
constexpr std::string_view mainColor = "#fc992e", sideColor = "#1be9f1", nameColor = "#ffc549", textColor = "#f5f3dd";

std::string Colored(std::string_view color, const std::string& text) {
  return fmt::format("<color='{}'>{}</color>", color, text);
}

std::string TypeName(TaskType type) { return T("text_task_type_abbr_" + text::Lower(text::NameOf(type))); }

void GoToDailyTasks(TownLeftBarTaskListItemType hint, std::optional<int> level) {
  TaskLogic::Instance().SetFocusingTaskItemType(hint);
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::DAILY_TASK_TEAM_NPC, true,
                                                 AutoPathRule::DailyTaskNpcDefaultRule, level);
}
}

void TownLeftBarTaskListItem::OnCreate() { press->onClick.Add({this, &TownLeftBarTaskListItem::OnTaskListItemClick}); }

// Looks the task up anew on each call, so the entry holds no pointer that could outlive the task.
// Null for a hint, whose id stays -1; callers check before use.
const TaskLocal* TownLeftBarTaskListItem::task() const {
  return _taskId < 0 ? nullptr : TaskData::Instance().GetTask(_taskId);
}

// Must run before SetData on a reused entry: the hint overloads turn on only the parts they need
// and turn nothing off. Without it a hint could keep a task's marker, id or deadline.
void TownLeftBarTaskListItem::ResetData() {
  SetTexts(Task, "", "");
  _taskId = -1;
  _dailyRecommendationInfo = nullptr;
  _failTriggerTime = 0;
  _passiveTimer.SetEnabled(false);
  for (const auto* part : {&mainTaskIcon, &sideTaskIcon, &successMarker, &failMarker, &guideItem, &mainTaskUIEffect,
                           &newTaskNoticeAnchor_Side}) {
    part->SetActive(false);
  }
  remainingTimeLabel.SetActive(false);
}

void TownLeftBarTaskListItem::SetTexts(TownLeftBarTaskListItemType type, const std::string& name,
                                       const std::string& description) {
  _itemType = type;
  taskNameLabel = name;
  taskTargetDescLabel = description;
}

void TownLeftBarTaskListItem::SetData(const ComingSoonHintInfo&) {
  mainTaskIcon.SetActive(true);
  SetTexts(ComingSoon, Colored(mainColor, T(TableConfig::finishTaskName)),
           Colored(textColor, T(TableConfig::finishTaskDesc)));
}

void TownLeftBarTaskListItem::SetData(const DailyTaskPersonHintInfo&) {
  sideTaskIcon.SetActive(true);
  SetTexts(DailyTaskPersonHint, Colored(sideColor, T("text_task_autogoto_daily_task_person")),
           T("text_task_autogoto_daily_task_person_desc"));
}

void TownLeftBarTaskListItem::SetData(const DailyTaskTeamHintInfo&) {
  sideTaskIcon.SetActive(true);
  SetTexts(DailyTaskTeamHint, Colored(sideColor, T("text_task_autogoto_daily_task_team")),
           T("text_task_autogoto_daily_task_team_desc"));
}

void TownLeftBarTaskListItem::SetData(const UnionTaskGetTipInfo&) {
  const auto& guild = Data<UnionData>();
  sideTaskIcon.SetActive(true);
  SetTexts(UnionTaskLeftHint, Colored(sideColor, T("text_task_autogoto_union_task_person")),
           T("text_task_autogoto_union_task_person_des", guild.leftTaskHaveDo, guild.leftTaskAll));
}

void TownLeftBarTaskListItem::SetData(const msg::Ref<msg::DailyRecommendationInfo>& info) {
  const char* key = info->type == 1   ? "text_task_recommend_daily_task_person"
                    : info->type == 2 ? "text_task_recommend_daily_task_team"
                                      : "";
  _dailyRecommendationInfo = info;
  sideTaskIcon.SetActive(true);
  SetTexts(DailyRecommandation, Colored(sideColor, T("text_task_daily_recommend")),
           T(key) + Colored(nameColor, fmt::format("({}/{})", info->current, info->total)));
}

void TownLeftBarTaskListItem::SetData(const TaskLocal& shown) {
  const bool isMain = shown.taskType == TaskType::MAIN_LINE;
  _taskId = shown.taskId;
  (isMain ? mainTaskIcon : sideTaskIcon).SetActive(true);
  std::string name =
      Colored(isMain ? mainColor : sideColor, TypeName(shown.taskType)) + " " + Colored(nameColor, shown.TaskName());
  // The entry task of a loop shows no count; another loop task at step 3 of 10 gets (3/10) after
  // its name.
  if (shown.IsLoopTask() && !shown.IsLoopEntryTask()) {
    name += Colored(nameColor, fmt::format("({}/{})", shown.CurrentLoopStep(), shown.TotalLoopStep()));
  }
  SetTexts(Task, name, "");
  // Only a running task counts down. In any other state _failTriggerTime keeps the 0 from
  // ResetData and the time label stays hidden.
  if (shown.taskState == TASK_DOING && shown.taskFailTime > 0) {
    _failTriggerTime = shown.taskFailTime;
    remainingTimeLabel.SetActive(true);
  }
  // The timer runs for two reasons: a deadline to count down, or an acceptable task that does not
  // pass CheckGetTime yet. Other tasks keep the text that ShowTask writes once below.
  _passiveTimer.SetEnabled(_failTriggerTime > 0 || (shown.taskState == TASK_ACCEPTABLE && !shown.CheckGetTime()));
  failMarker.SetActive(shown.taskState == TASK_FAIL);
  successMarker.SetActive(shown.taskState == TASK_OK);
  ShowTask(shown);
}

void TownLeftBarTaskListItem::ShowTask(const TaskLocal& shown) {
  taskTargetDescLabel = TaskDataHelper::GetTaskTargetDesc(shown, textColor, nameColor);
  if (_failTriggerTime == 0) return;
  // Both values are milliseconds of server time: a deadline at 90000 with the clock at 30000
  // leaves 60000, one minute.
  const int64_t left = _failTriggerTime - ServerTimerTool::CurrentUTCJavaTime();
  remainingTimeLabel = T("text_task_time_remaining", CommonMethod::HourClock(TimeSpan::FromMilliseconds(left)));
}

void TownLeftBarTaskListItem::OnFrame() {
  if (!_passiveTimer.Enabled() || _passiveTimer.Update(TheClock().delta) == 0) return;
  if (const TaskLocal* shown = task()) ShowTask(*shown);
}

void TownLeftBarTaskListItem::SetNewTaskNoticeActive(bool show) {
  newTaskNoticeAnchor_Side.SetActive(show);
  // The exchange runs only when the notice is shown, so the effect is loaded at the first showing,
  // once per entry.
  if (!show || std::exchange(_loadedNewTaskEffect, true)) return;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Task_Renwuwancheng_01, newTaskNoticeAnchor_Side);
}

// The view is as high as the first entries; where more follow, half of the last one is cut off to tell so.
void TownLeftBarTaskListItem::FitView(ScrollView& scrollView, std::span<const Handle<TownLeftBarTaskListItem>> shown,
                                      int maxDisplayItemSize) {
  auto* view = scrollView.node.GetExact<FlowItem>();
  const auto* flow = scrollView.Content().node.GetExact<FlowLayout>();
  if (!view || !flow) return;
  // Without this the sizes read below could date from before the new entries were laid out.
  UpdateCanvases();  // entries may have come in this frame
  // At least one entry counts, even if the setting is 0 or less.
  const int most = std::max(maxDisplayItemSize, 1);
  float height = 0, last = 0;
  for (const auto& item : shown | std::views::take(most)) {
    last = item->node.rect->Size().y;
    height += last + flow->gap;
  }
  // Each entry added a gap after itself, and the one after the last is taken off again when all of
  // them fit: two entries of 80 with a gap of 10 give 180 - 10 = 170.
  height -= std::ssize(shown) > most ? last / 2 : *flow->gap;
  // An empty list ends here with a height of zero or less, so the view keeps its size. An
  // unchanged height returns too, which matters because the tab calls this again and again.
  if (view->Preferred().y == height || height <= 0) return;
  view->SetMin({view->Min().x, height});
  view->SetPreferred({view->Preferred().x, height});
}

void TownLeftBarTaskListItem::OnTaskListItemClick() {
  auto& coolDowns = CdManager::Instance();
  if (!coolDowns.GetCdOut(CDEnum::CompleteTask)) return;
  // Started before the check below, so a press that is held back uses up the cool-down too.
  coolDowns.Start(CDEnum::CompleteTask, 0.5f);
  if (ChosenTask::IsHeldBack()) return;

  newTaskNoticeAnchor_Side.SetActive(false);
  SetGuideItemActive(false);
  auto& logic = TaskLogic::Instance();
  // Forgetting the id keeps ShowNotice from marking the task as new at the next refresh. For a
  // hint the id is -1.
  logic.NewDailyTaskIds.erase(_taskId);
  logic.NewUnionTaskIds.erase(_taskId);
  // Whatever moves the player now is stopped first, so that it does not compete with the walk that
  // a branch below may start.
  LogicBotManager::breakDownBotting();
  CommonMethod::StopTaskAutomation();

  switch (_itemType) {
    case Task: return GoOnWithTask();
    case ComingSoon:
      if (TableConfig::enablePlayerMailPage == 1) OpenPage("PlayerMailPage");
      return;
    case DailyRecommandation: {
      const int type = _dailyRecommendationInfo ? _dailyRecommendationInfo->type : 0;
      if (type == 1 || type == 2) OpenPage("DailyTaskPage", DailyTaskPageParam{.type = type == 1 ? "Single" : "Team"});
      return;
    }
    case DailyTaskPersonHint: return GoToDailyTasks(DailyTaskPersonHint, {});
    case DailyTaskTeamHint: {
      const int level = logic.DailyTaskTeamCheckLevel;
      // -1 stands for no level and becomes an empty optional; a level of 30 is passed on as it is.
      return GoToDailyTasks(DailyTaskTeamHint, level == -1 ? std::nullopt : std::optional(level));
    }
    case UnionTaskLeftHint: return GoToUnionTask();
    case None: return;
  }
}

void TownLeftBarTaskListItem::GoOnWithTask() {
  const TaskLocal* shown = task();
  if (!shown) return;
  if (shown->taskState == TASK_OK && shown->taskType == TaskType::HOME_TASK) {
    return OpenPage("HomeRightTaskPage", HomeRightTaskPageParam{.taskId = _taskId});
  }
  if (shown->taskState == TASK_OK && shown->taskType == TaskType::KRA_TASK) {
    return OpenPage("KraTaskPage", KraTaskPageParam{.taskId = _taskId});
  }
  ChosenTask::GoOn(*shown);
}

void TownLeftBarTaskListItem::GoToUnionTask() {
  constexpr int whoHasThem = 510;
  TaskLogic::Instance().SetFocusingTaskItemType(UnionTaskLeftHint);
  CommonMethod::AutoGoToNpcAndClick(whoHasThem, AutoPathRule::UnionDefaultRule);
}

template ClassInfo& ClassInfo::Of<TownLeftBarTaskListItem>();
