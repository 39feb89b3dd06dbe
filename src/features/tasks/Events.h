#pragma once
#include "framework/events/GameEvent.h"

struct TaskEventArgs_TARGET_PROGRESS_CHANGED;
struct TaskEventArgs_TARGET_STATE_CHANGED;
struct TaskEventArgs_TASK_ACTION_DO_GUIDE;
struct TaskEventArgs_TASK_ACTION_GOTO_MONSTER;
struct TaskEventArgs_TASK_ACTION_GOTO_NPC;
struct TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA;
struct TaskEventArgs_TASK_ACTION_GO_COLLECT_RESOURCE;
struct TaskEventArgs_TASK_ACTION_GO_TO_DO;
struct TaskEventArgs_TASK_ACTION_OPEN_PAGE;
struct TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE;
struct TaskEventArgs_TASK_ACTION_TALKTO_NPC;
struct TaskEventArgs_TASK_REPORT_PLAYER_ENTERED_SCENEAREA;
struct TaskEventArgs_TASK_REPORT_PLAYER_LEFT_SCENEAREA;
struct TaskEventArgs_TASK_REWARD_GET;
struct TaskEventArgs_TASK_STATE_CHANGED;

namespace CommonEvent {
inline constexpr GameEvent<bool> On_TaskPageSwitch{8023};
inline constexpr GameEvent<int64_t, std::string, bool> On_Call_PlayUI_Bubble{13034};
inline constexpr GameEvent<int64_t> On_Call_PlayUI_Bubble_End{13035};
inline constexpr GameEvent<> ON_TASK_TASKLIST_UPDATE{22000};
inline constexpr GameEvent<> ON_TASK_TASKLIST_UPDATE_DONE{22001};
inline constexpr GameEvent<> ON_TASK_CHAPTERINFO_UPDATE{22002};
inline constexpr GameEvent<TaskEventArgs_TASK_STATE_CHANGED> ON_TASK_STATE_CHANGED{22003};
inline constexpr GameEvent<TaskEventArgs_TARGET_STATE_CHANGED> ON_TARGET_STATE_CHANGED{22004};
inline constexpr GameEvent<TaskEventArgs_TARGET_PROGRESS_CHANGED> ON_TARGET_PROGRESS_CHANGED{22005};
inline constexpr GameEvent<TaskEventArgs_TASK_REWARD_GET> ON_TASK_REWARD_GET{22006};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_GOTO_NPC> ON_TASK_ACTION_GOTO_NPC{22100};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA> ON_TASK_ACTION_GOTO_SCENEAREA{22101};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_OPEN_PAGE> ON_TASK_ACTION_OPEN_PAGE{22102};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE> ON_TASK_ACTION_PLAY_PLOT_SEQUENCE{22103};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_TALKTO_NPC> ON_TASK_ACTION_TALKTO_NPC{22104};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_GOTO_MONSTER> ON_TASK_ACTION_GOTO_MONSTER{22105};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_GO_COLLECT_RESOURCE> ON_TASK_ACTION_GO_COLLECT_RESOURCE{22106};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_GO_TO_DO> ON_TASK_ACTION_GO_TO_DO{22107};
inline constexpr GameEvent<TaskEventArgs_TASK_ACTION_DO_GUIDE> ON_TASK_ACTION_DO_GUIDE{22108};
inline constexpr GameEvent<TaskEventArgs_TASK_REPORT_PLAYER_ENTERED_SCENEAREA> ON_TASK_REPORT_PLAYER_ENTERED_SCENEAREA{
    22109};
inline constexpr GameEvent<TaskEventArgs_TASK_REPORT_PLAYER_LEFT_SCENEAREA> ON_TASK_REPORT_PLAYER_LEFT_SCENEAREA{22110};
inline constexpr GameEvent<> ON_TASK_AUTOMATION_START{22112};
inline constexpr GameEvent<> ON_TASK_AUTOMATION_END{22113};
inline constexpr GameEvent<int, int> ON_TASK_AUTOMATION_TASK_CHANGED{22114};
inline constexpr GameEvent<int, int> ON_TASK_AUTOMATION_TARGET_CHANGED{22115};
inline constexpr GameEvent<> ON_DAILY_RECOMMEND_INFO_UPDATE{22550};
inline constexpr GameEvent<> ON_DailyActivityInfoUpdate{250500};
inline constexpr GameEvent<> ON_REPUTATION_INFO_UPDATE{252700};
inline constexpr GameEvent<int> ON_GOT_REPUTATION_REWARD{252701};
inline constexpr GameEvent<> TEAM_SWEEP_SUCCESS{501912};
}
