#pragma once
#include "framework/events/GameEvent.h"

struct StoryMessage;
struct TableRaidRunMapWinCondition;

namespace CommonEvent {
inline constexpr GameEvent<> On_ResetSceneCameraTriggerState{231};
inline constexpr GameEvent<> On_SceneEventSysLoaded{232};
inline constexpr GameEvent<std::string> On_Story_Cell_PlayUI_Bubble{1214};
inline constexpr GameEvent<> On_Story_Cell_PlayUIEnd_Bubble{1215};
inline constexpr GameEvent<int, int> On_NpcDialogStart{8001};
inline constexpr GameEvent<int, int> On_NpcDialogEnd{8002};
inline constexpr GameEvent<bool> On_ShowTownPage{8016};
inline constexpr GameEvent<> On_PlotShowTownPage{8018};
inline constexpr GameEvent<> On_PlotHideTownPage{8019};
inline constexpr GameEvent<> On_DialogShowTownPage{8020};
inline constexpr GameEvent<> On_DialogHideTownPage{8021};
inline constexpr GameEvent<int> ON_PLOT_PRE_BEGIN{9000};
inline constexpr GameEvent<int> ON_PLOT_BEGIN{9001};
inline constexpr GameEvent<int> ON_PLOT_PRE_END{9002};
inline constexpr GameEvent<int> ON_PLOT_END{9003};
inline constexpr GameEvent<int, int> ON_PLOT_STEP_PRE_BEGIN{9004};
inline constexpr GameEvent<int, int> ON_PLOT_STEP_BEGIN{9005};
inline constexpr GameEvent<int, int> ON_PLOT_STEP_PRE_END{9006};
inline constexpr GameEvent<int, int> ON_PLOT_STEP_END{9007};
inline constexpr GameEvent<int> ON_PLOT_CANCELLED{9009};
inline constexpr GameEvent<> ON_PLOT_HISTORY_REFRESH{9014};
inline constexpr GameEvent<std::string> ON_TASK_EVENT_DRIVER_END{22601};
inline constexpr GameEvent<StoryMessage> On_StoryMsg{24101};
inline constexpr GameEvent<std::string> On_GameTriggerStory{24116};
inline constexpr GameEvent<> On_RunMapPlayerStartFight{24118};
inline constexpr GameEvent<TableRaidRunMapWinCondition*, std::string> On_ChangeUIWinCondition{24121};
}
