/*
 * Holds what the client does for the different types of goals. The small functions send walk, plot
 * or page events through TaskEvent, open a page themselves, or show a tip and stop the automation.
 * The table near the end puts them into the slots finish, beforeFinished, finished and
 * customDialog of a type, and TaskTargetStrategy::Of finds the row. ForTarget in
 * TaskStrategyManager.cpp picks the slot and queues the call, so a function sees the player's
 * level, home or tasks as they are when its turn comes.
 */
#include "features/tasks/TaskTargetStrategy.h"

#include "base/Find.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "features/copies/CopyPageParam.h"
#include "features/festivals/Activity3DUIPageParam.h"
#include "features/guide/GuideManagerBase.h"
#include "features/home_land/HomeLandData.h"
#include "features/tasks/ChosenTask.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskFightEnterPage.h"
#include "features/tasks/TaskHandOverObjectPageParam.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "features/tasks/TaskPageParam.h"
#include "framework/actions/ActionQueueManager.h"
#include "queries/TableRaidSweepEpisodeBlo.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"

// Each function is what the client does at one moment for the goals of one or more types.
namespace target_strategies {
using Target = TaskTargetLocal;

// Also serves as a template argument for InHomeLand and DoRaid, so its signature has to stay that
// of TaskTargetStrategy::Operation.
static void GoToNpc(const Target& target) {
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GOTO_NPC, {target.TaskId(), target.targetId, target.npcId});
}
static void GoToArea(const Target& target) {
  // Without an area there is nowhere to walk, so nothing is sent.
  if (target.sceneAreaId > 0)
    TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GOTO_SCENEAREA, {target.TaskId(), target.targetId, target.sceneAreaId});
}
static void GoToMonster(const Target& target) {
  // Takes the place that GoToNpc gives to the NPC's id, so that the area lands in the fourth
  // place.
  constexpr int any = -1;
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GOTO_MONSTER,
                  {target.TaskId(), target.targetId, any, target.sceneAreaId});
}
static void GoToLoot(const Target& target) {
  // Loot needs an area known to the scene table, or nothing is sent; GoToMonster by itself makes
  // no such check.
  if (TableSceneBlo::GetTableSceneAreaById(target.sceneAreaId)) GoToMonster(target);
}
static void GoToResource(const Target& target) {
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GO_COLLECT_RESOURCE,
                  {target.TaskId(), target.targetId, target.sceneAreaId, target.resDetailId, target.collectionType});
}
static void GoToDo(const Target& target) {
  if (target.sceneAreaId <= 0) return;
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GO_TO_DO,
                  {target.TaskId(), target.targetId, target.sceneAreaId, target.timeMillis, target.actionName,
                   target.actionText, target.actionIconType});
}

static void PlayPlot(const Target& target) {
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_PLAY_PLOT_SEQUENCE, {target.TaskId(), target.targetId, target.plotSeqId});
}
// This function and the next two share out the cases, so that at most one of them plays the plot.
// With manual false, plotFirst chooses between before and after; with manual and plotFirst both
// true, it waits for the choice in the dialog. With manual true and plotFirst false none of the
// three plays it.
static void PlayPlotBefore(const Target& target) {
  if (!target.manual && target.plotFirst) PlayPlot(target);
}
static void PlayPlotAfter(const Target& target) {
  if (!target.manual && !target.plotFirst) PlayPlot(target);
}
static void PlayPlotWhenAsked(const Target& target) {
  if (target.manual && target.plotFirst) PlayPlot(target);
}

// What the player has to do by hand.
static void TipAndStop(const char* key) {
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key);
  // Otherwise the automation would stay on for a goal that it cannot carry out.
  CommonMethod::StopTaskAutomation();
}
// Camp and walk are template parameters so that each combination is a plain function, which the
// constexpr table below can hold.
template <HomelandCamp camp, TaskTargetStrategy::Operation go>
static void InHomeLand(const Target& target) {
  // In the right home the goal is handled like its ordinary counterpart; elsewhere the player only
  // gets a tip.
  if (HomeLandData::Instance().Camp == camp) return go(target);
  switch (target.targetType) {
    case TargetType::CHAT_WITH_FRIEND_NPC: return TipAndStop("HomeLand_ChatWithFriendNpc");
    case TargetType::CHAT_WITH_MY_NPC: return TipAndStop("HomeLand_ChatWithMyNpc");
    case TargetType::GATHER_FRIEND_RESOURCE: return TipAndStop("HomeLand_GatherFriendRes");
    case TargetType::GATHER_MY_RESOURCE: return TipAndStop("HomeLand_GatherMyRes");
    case TargetType::HAND_OVER_FRIENT_ITEM: return TipAndStop("HomeLand_HandOverFriendItem");
    // In the table, HAND_OVER_MY_ITEM is the one type that gets here. Another type given to
    // InHomeLand needs a case above, or it shows this tip.
    default: return TipAndStop("HomeLand_HandOverMyItem");
  }
}

static void OpenDailyActivities(const Target& target) {
  // For this goal totalProgress is the level to reach: with 30, a player of level 29 gets the page
  // and one of level 30 does not.
  if (Me().level >= target.totalProgress) return;
  OpenPage("NewActivityPage", Activity3DUIPageParam{.moduleType = msg::DailyActivityModuleType::DAILY_PERSON_TASK,
                                                    .showNoticeEffect = true});
}
static void OpenFriends(const Target& target) {
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_OPEN_PAGE, {target.TaskId(), target.targetId, "UIFriendPage"});
}
static void OpenBiographies(const Target&) { OpenPage("CharacterBiographyPage"); }
static void OpenHandOverPage(const Target& target) {
  OpenPage("TaskHandOverObjectPage", TaskHandOverObjectPageParam{target.TaskId(), target.targetId});
}
static void OpenSweepCopy(const Target& target) {
  const auto* episode = TableRaidSweepEpisodeBlo::GetRaidSweepEpisode(target.raidId);
  // A raid without a sweep episode opens nothing.
  if (!episode) return;
  // The table counts showIndex from 1 and the page counts sections from 0, so showIndex 3 opens
  // section 2.
  OpenPage("CopyPage", CopyPageParam{.isParamOpenPanel = true,
                                     .chapterShowIndex = episode->chapterId,
                                     .diff = msg::EpisodeDifficulty(int{episode->difficulty}),
                                     .sectionIndex = episode->showIndex - 1});
}
static void JoinUnion(const Target&) {
  const int guideId = TableConfig::JoinUnionGuideId;
  if (!GuideManagerBase::IsGuideComplete(guideId)) return OpenPage("UIUnionPage");
  GuideManagerBase::StartGuide(guideId);
}
static bool IsErrandInHand(const TaskLocal& task) {
  // A range check on the enum's values, so it depends on their numbering: a type added between
  // LOOPONE and DAILY_TASK_TEAM counts as an errand too.
  const bool isErrand = task.taskType >= TaskType::LOOPONE && task.taskType <= TaskType::DAILY_TASK_TEAM;
  return isErrand && (task.taskState == TaskState::TASK_DOING || task.taskState == TaskState::TASK_OK);
}
static void DoActivity(const Target& target) {
  using enum msg::TaskActionType;
  switch (target.actionType) {
    case ACTION_DAILY_TASK:
    case ACTION_TEAM_TASK:
      // Both actions come here. An errand in hand is continued first; the walk to the NPC is for
      // when there is none.
      if (const TaskLocal* errand = TaskData::Instance().FindTask(IsErrandInHand)) return ChosenTask::GoOn(*errand);
      return CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::DAILY_TASK_TEAM_NPC, true,
                                                            AutoPathRule::DailyTaskNpcDefaultRule);
    case ACTION_SWEEP_RAID: return OpenPage("CopyPage", CopyPageParam{});
    // The 1 is UITaskTabType::SideTask, which follows MainTask = 0.
    case ACTION_SIDE_TASK: return OpenPage("UITaskPage", TaskPageParam{.tabType = 1});
    default: return;
  }
}

// True with a tip for a raid that is not open to the player yet.
static bool IsRaidClosed(const Target& target) {
  if (target.IsLevelReached()) return false;
  // With an empty reason there is no tip, but the raid still counts as closed and the caller
  // stops.
  if (const std::string reason = target.GetCantFinishDescription(); !reason.empty()) Tip(reason);
  return true;
}
static msg::RaidType RaidTypeOf(const Target& target) {
  // PASS_RAID_FIRST goals count as main raids whatever their raidType holds; other goals go by
  // that field.
  return target.targetType == TargetType::PASS_RAID_FIRST ? msg::RaidType::MAIN_RAID : target.raidType;
}
// After the dialog in which it was chosen, and whatever waits to be shown.
static void EnterStoryRaid(const Target& target) {
  constexpr float afterDialog = 0.1f;
  // Copied out of the goal because the page opens from a queued action, after this function has
  // returned and perhaps after the goal is gone.
  const TaskFightEnterPageArgs args{target.TaskId(), target.targetId, RaidTypeOf(target), target.raidId,
                                    target.plotSeqId};
  // Checked before anything is queued, so a raid without a run map leaves a warning in the log and
  // opens no page.
  if (!TaskLogic::FindRunMap(args.raidType, args.raidId)) {
    return Log::Warning("task {}, goal {}: raid {} has no run map", args.taskId, args.taskTargetId, args.raidId);
  }
  const auto open = [args] {
    TaskEvent::Send(CommonEvent::ON_TASK_ACTION_OPEN_PAGE,
                    {args.taskId, args.taskTargetId, "TaskFightEnterPage", args});
  };
  // The wait of 0.1 seconds begins when the queue reaches this action, not when it is added.
  ActionQueueManager::Instance().EnqueueAction(ActionQueueHelper::DelayCoroutine(open, afterDialog));
}
template <TaskTargetStrategy::Operation beginStoryRaid>
static void DoRaid(const Target& target) {
  // Comes before the choice by type, so a closed raid leads neither to an NPC nor to a page.
  if (IsRaidClosed(target)) return;
  switch (RaidTypeOf(target)) {
    case msg::RaidType::MAIN_RAID:
    // Only story raids depend on the template argument: the finish slot passes GoToNpc to walk to
    // the NPC, and the customDialog slot passes EnterStoryRaid once the raid is chosen there.
    // Sweeps and sail logs open the same page from either slot.
    case msg::RaidType::SIDE_RAID: return beginStoryRaid(target);
    case msg::RaidType::SWEEP: return OpenSweepCopy(target);
    case msg::RaidType::SAIL_LOG: return OpenBiographies(target);
    default: return;
  }
}
static void FightForNpc(const Target& target) {
  // Sits in the customDialog slot of KILL_MONSTER_BY_NPC, whose finish slot walks to the NPC: the
  // walk leads to the dialog, and the choice there starts the fight.
  TaskLogic::Instance().EnterTaskBattle(target.TaskId(), target.targetId, target.plotSeqId);
}

static void DoGuide(const Target& target) {
  // Both ids are copied first, so that nothing has to be read from the goal once its end has been
  // requested.
  const int taskId = target.TaskId(), targetId = target.targetId;
  // A guide that is not optional has its goal reported as the guide is started, without waiting
  // for the player to complete it. For an optional one this function reports nothing.
  if (!target.isOptionalGuide) TaskManager::Instance().FinishTaskTarget(taskId, targetId);
  TaskEvent::Send(CommonEvent::ON_TASK_ACTION_DO_GUIDE, {taskId, targetId});
}

using enum TargetType;
using enum HomelandCamp;
// The columns are the type, then finish, beforeFinished, finished and customDialog. An empty or
// omitted slot is null, and ForTarget then queues nothing: GO_TO, for example, has no
// customDialog, so a choice in a dialog does nothing for it. The convoy rows use PlayPlot itself,
// so their plot plays once the goal is finished, whatever manual and plotFirst say. Rows are found
// by type, so a type should have just one.
static constexpr TaskTargetStrategy all[] = {
    {PLAYER_LEVEL, OpenDailyActivities},
    {USE_ITEM_SPECIAL, GoToArea},
    {PASS_RAID_FIRST, DoRaid<GoToNpc>, nullptr, nullptr, DoRaid<EnterStoryRaid>},
    {PASS_RAID_NUM, OpenSweepCopy},
    {FRIEND_NUM, OpenFriends},
    {HAND_OVER_ITEM, GoToNpc},
    {KILL_MONSTER, GoToMonster},
    {COLLECT_ITEM, GoToResource},
    {CHAT_WITH_NPC, GoToNpc, PlayPlotBefore, PlayPlotAfter, PlayPlotWhenAsked},
    {KILL_MONSTER_DROP_ITEM, GoToLoot},
    {PATROL, GoToArea},
    {GO_TO, GoToArea, PlayPlotBefore, PlayPlotAfter},
    {KILL_SINGLE_MONSTER, GoToMonster},
    {KILL_MONSTER_BY_NPC, GoToNpc, nullptr, nullptr, FightForNpc},
    {CONVOY_NPC_START, nullptr, nullptr, PlayPlot},
    {CONVOY_NPC_END, GoToNpc, nullptr, PlayPlot},
    {PASS_SAIL_LOG_TIMES, OpenBiographies},
    {HAND_OVER_EQUIP, GoToNpc, nullptr, nullptr, OpenHandOverPage},
    {HAND_OVER_ITEM_CHOICE, GoToNpc, nullptr, nullptr, OpenHandOverPage},
    {PASS_SPECIAL_SAIL_LOG_TIMES, OpenBiographies},
    {GO_TO_DO, GoToDo},
    {PASS_ANY_RAID_TIMES, DoRaid<GoToNpc>, nullptr, nullptr, DoRaid<EnterStoryRaid>},
    {JOIN_UNION, JoinUnion},
    {PASS_ANY_ACTION_TIMES, DoActivity},
    {PASS_TOWN_RUN_MAP, GoToArea},
    {COMPLETE_ONE_OPERATION, [](const Target&) { TipAndStop("SeaAreaNotAutoPath"); }},
    {CHAT_WITH_FRIEND_NPC, InHomeLand<Friend, GoToNpc>, PlayPlotBefore, PlayPlotAfter, PlayPlotWhenAsked},
    {CHAT_WITH_MY_NPC, InHomeLand<MySelf, GoToNpc>, PlayPlotBefore, PlayPlotAfter, PlayPlotWhenAsked},
    {GATHER_FRIEND_RESOURCE, InHomeLand<Friend, GoToResource>},
    {GATHER_MY_RESOURCE, InHomeLand<MySelf, GoToResource>},
    {HOMELAND_PRODUCE_TIMES, [](const Target&) { TipAndStop("HomeLand_ProduceTaskTips"); }},
    {HOMELAND_ROB_TIMES, [](const Target&) { TipAndStop("HomeLand_RobTaskTips"); }},
    {HAND_OVER_FRIENT_ITEM, InHomeLand<Friend, GoToNpc>},
    {HAND_OVER_MY_ITEM, InHomeLand<MySelf, GoToNpc>},
    {GUIDE, DoGuide},
};
}

// The pointer leads into the static table, so it stays valid for the whole run and callers never
// free it. ForTarget checks it for null before use.
const TaskTargetStrategy* TaskTargetStrategy::Of(int targetType) {
  return Find(target_strategies::all, &TaskTargetStrategy::type, targetType);
}
