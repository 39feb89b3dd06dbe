/*
 * Sends the player walking to an NPC and opens a page on arrival. The trip to the cook may first
 * cross to the cook's scene, and the callback of that transfer then starts the walk. The trips for
 * daily tasks stop task automation and set the hint and focus in TaskLogic before they set off,
 * and the team's trip first compares the NPCs that its members' levels call for.
 */
#include "common/Journeys.h"

#include "common/Prompts.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/mini_games/cooking/SpringActiveDataMgr.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TasksPageParam.h"
#include "features/team/TeamData.h"
#include "scene/SceneNames.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using namespace CommonMethod;

namespace {
constexpr int cookId = 5537, cookSceneId = 1007;
constexpr int teamTaskNpc = msg::NpcType::DAILY_TASK_TEAM_NPC;

void GoToCook() {
  // The activity is tested on arrival, since it may have ended during the walk.
  AutoGoToNpc(cookId, [] {
    if (!Root().GetActivityOpenState(msg::KeyValueEnum::SpringActivity)) return Tip(T("springcookover"));
    OpenPage("CookingStatePage");
  });
}

void GoToTeamTask(std::optional<int> level) {
  StopTaskAutomation();
  auto& tasks = TaskLogic::Instance();
  tasks.SetShowDailyTaskTeamTaskHint(true);
  tasks.SetFocusingTaskItemType(TownLeftBarTaskListItemType::DailyTaskTeamHint);
  if (level) {
    tasks.SetDailyTaskTeamCheckLevel(*level);
  } else {
    // A level left from an earlier trip would otherwise stay in force.
    tasks.ClearDailyTaskTeamCheckLevel();
  }
  AutoGotoNearestNpcOfType(teamTaskNpc, true, AutoPathRule::DailyTaskNpcDefaultRule, level, [] {
    StopTaskAutomation();
    OpenPage("TasksPage", TasksPageParam{TasksPageTabType::DailyTaskTeam});
  });
}
}

void CommonMethod::RespondEnterSpringActivity() {
  if (!GetSystemOpenState("SpringCook")) return Tip(SwitchTipsCreate("SpringCook"));
  // The first visit ends with the invitation; no walk starts from here.
  if (SpringActiveDataMgr::Instance().IsFirstEnterActivity()) return OpenPage("SpringInvitationPage");
  ComeToSpringCookNPC();
}

void CommonMethod::ComeToSpringCookNPC() {
  if (GetCurrentSceneId() == cookSceneId) {
    GoToCook();
  } else {
    TransforScene(cookSceneId);
  }
}

void CommonMethod::TransforScene(int sceneId) {
  TransferPlayerAutoPath(sceneId, AutoPathRule::WorldMapDefaultRule, SpringAutoPath);
}

void CommonMethod::SpringAutoPath(const AutoPathResult&) { GoToCook(); }

const TableSceneNpc* CommonMethod::TeamTaskNpcFor(int level) {
  return GetTableNearestNpcByType(teamTaskNpc, {.checkLevelRange = true, .levelOverride = level});
}

// Each member is measured against the lowest level so far, so the order of the team matters. For a
// player of level 50 and members of 40, 45 and 30 who need other NPCs, 40 and 30 are named, 45 is
// passed over, and the level ends at 30. Without a team the names stay empty.
CommonMethod::LowMembers CommonMethod::FindLowMembers(const TableSceneNpc& ownNpc) {
  LowMembers low{.level = Me().level};
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!team) return low;
  for (const auto& member : team->members) {
    if (member->playerLevel >= low.level) continue;
    const auto* npc = TeamTaskNpcFor(member->playerLevel);
    // Rows are compared by address, so ownNpc must be the table's own row and not a copy.
    if (!npc || npc == &ownNpc) continue;
    low.level = member->playerLevel;
    low.names += fmt::format("[{}]", member->playerName);
  }
  return low;
}

void CommonMethod::GoToPersonTasks() {
  StopTaskAutomation();
  auto& tasks = TaskLogic::Instance();
  tasks.SetShowDailyTaskPersonTaskHint(true);
  tasks.SetFocusingTaskItemType(TownLeftBarTaskListItemType::DailyTaskPersonHint);
  AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::DAILY_TASK_TEAM_NPC, true, AutoPathRule::DailyTaskNpcDefaultRule);
}

void CommonMethod::GoToCrusadeFight(Callback<void()> pageCloseCallback) {
  Page* current = PageManager::Instance().CurrentPage();
  // The test of current keeps two null pointers from counting as a match.
  if (current && current == PageManager::Instance().FindPage("NewActivityPage")) current->Close();
  const auto* ownNpc = TeamTaskNpcFor(Me().level);
  // Leaves before pageCloseCallback, which therefore does not run in this case.
  if (!ownNpc) return;

  if (const LowMembers low = FindLowMembers(*ownNpc); low.names.empty()) {
    GoToTeamTask(std::nullopt);
  } else {
    // The level is copied into the callback because low ends with this statement.
    ShowNormalMessageBox(T("text_task_daily_task_team_low_level_npc_tip", low.names),
                         IfConfirmed([level = low.level] { GoToTeamTask(level); }));
  }
  // Runs after either branch and does not depend on the answer given in the box.
  pageCloseCallback();
}
