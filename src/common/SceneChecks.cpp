/*
 * Answers questions about the player's place, team, matches and open scenes, read afresh from the
 * managers and tables at each call. Several answers pass through TellIf, which shows a hint when
 * they are true, so asking them is not silent. SwitchTipsCreate instead builds the text that tells
 * why a feature is closed.
 */
#include "common/SceneChecks.h"

#include "data/player/SceneInfoData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/prison/PrisonManager.h"
#include "features/pvp/LadderManager.h"
#include "features/tasks/TaskData.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "queries/RaidMainStoryEnemyBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSwitchConditionBlo.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/Monster.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"
#include "tables/TableSeaAreaInfo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum msg::SceneMapTypeEnum;

namespace {
// Hands the condition back unchanged, so a check can be wrapped in it. The hint belongs to true,
// which for these callers means that something stands in the way.
bool TellIf(bool isSo, std::string_view key) {
  if (isSo) Tip(T(key));
  return isSo;
}

// May be null, so each caller tests it before use.
const Player* Host() { return GamePlayerManager::Instance().PlayerObj; }
}

bool CommonMethod::IsInFieldAndCanFight(bool needTip) {
  const auto scene = SceneManager::CurrentSceneType();
  const Player* player = Host();
  // Needs one of the two scene types, a player, and at least one of the three areas.
  const bool canFight = (scene == MAP_TYPE_WILD || scene == MAP_TYPE_KRAISLAND) && player &&
                        (player->isInFreedomArea || player->isInPveArea || player->isInPvpArea);
  return needTip ? TellIf(canFight, "FieldFreedAreaTips") : canFight;
}

bool CommonMethod::IsInTeamFollowing() { return TellIf(TeamTools::PlayerIsFollowing(), "InTeamCantChallenge"); }
bool CommonMethod::IsInTeam() { return TellIf(TeamTools::PlayerIsInTeam(), "InTeamCantChallenge"); }
bool CommonMethod::IsTeamLeader() { return TellIf(TeamTools::PlayerIsTeamLeader(), "RaidSweepLeaderCantFightTips"); }
bool CommonMethod::IsSeekingRival() { return TellIf(LadderManager::Instance().IsExistenceMatchState(), "NotCanFight"); }
bool CommonMethod::IsSeekingChessPlayers() {
  return TellIf(AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH,
                "AutoChessMatchingCantFightHint");
}
// Stops at the first true answer, so at most one hint appears.
bool CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing() { return IsInFieldAndCanFight() || IsInTeamFollowing(); }
bool CommonMethod::IsInFieldAndCanFight_or_IsInTeam() { return IsInFieldAndCanFight() || IsInTeam(); }

// False without a player as well, so false does not prove a safe area.
bool CommonMethod::SceneTypeExistSafe_Unsafe() { return Host() && !Host()->isInSafeArea; }

// Asks the same as IsSeekingRival and IsSeekingChessPlayers together, but shows no hint.
bool CommonMethod::IsPlayerInMatchState() {
  return LadderManager::Instance().IsExistenceMatchState() ||
         AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH;
}

bool CommonMethod::IsBossGameObj(const Monster& monster) {
  const auto* group = RaidMainStoryEnemyBlo::GetMonsterInfo(monster.monsterId);
  // A monster without a row counts as no boss.
  return group && group->isBoss == 1;
}

bool CommonMethod::HavedGoToScene(int sceneId) {
  return std::ranges::count(Data<SceneInfoData>().visitedSceneIds, sceneId) > 0;
}

bool CommonMethod::CanGotoScene(int sceneId) {
  // A scene without a row gets MAP_INVAILD and is thus decided by the list of open scenes.
  const int type = FieldOr(TableSceneBlo::GetTableScene(sceneId), &TableScene::type, MAP_INVAILD);
  // These three types depend on the union switch alone; the list of open scenes is not consulted.
  if (type == MAP_TYPE_UNIONMAIN || type == MAP_TYPE_UNIONMANOR || type == MAP_TYPE_UOIONDINNER) {
    return SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Union);
  }
  return std::ranges::count(Data<SceneInfoData>().openSceneMapIds, sceneId) > 0;
}

bool CommonMethod::IsPlayerInSeaAreaScene(int sceneId) { return tableSeaAreaInfoDao.GetById(sceneId); }

bool CommonMethod::IsNeedTransferTeamTask(int taskId, int targetId) {
  const auto* target = TaskData::Instance().GetTaskTarget(taskId, targetId);
  // True means that a transfer is needed. That holds for an unknown target and for any other type,
  // whatever the distance.
  if (!target || target->targetType != msg::TargetType::KILL_MONSTER_BY_NPC) return true;
  const Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(target->npcId);
  // An NPC that isn't found, or a missing player, counts as far away. The limit itself is far too:
  // with a limit of 20, 20 gives true and 19.9 false.
  return !npc || !Host() ||
         Distance(npc->Position(), Host()->Position()) >= TableConfig::taskTeamHintTeleportForceDragDis;
}

bool CommonMethod::GetSystemOpenState(std::string_view switchName) {
  return SwitchManager::Instance().GetSwitchStates(switchName);
}

std::string CommonMethod::SwitchTipsCreate(std::string_view switchName) {
  enum { ByLevel = 1, ByTask };
  // Prison comes first and hides the switch's own reason.
  if (PrisonManager::Instance().State() == PrisonState::InPrison) return T("MaybeInPrison_Ban");
  const auto* row = TableSwitchConditionBlo::GetTableSwitchCondition(switchName);
  // A missing row and a row with `open` at 0 get the same general text, before any condition is
  // read.
  if (!row || row->open == 0) return T("notopenyield");
  if (row->conditionType == ByTask) return T("Switch_TaskOpen", row->switchChineseName, row->clienTaskName);
  // A condition type other than 1 or 2 gives an empty text.
  return row->conditionType == ByLevel ? T("Switch_GradeOpen", row->switchChineseName, row->conditionParam) : "";
}
