#include "features/tasks/TaskFightEnterPage.h"

#include "common/PageShortcuts.h"
#include "common/Prompts.h"
#include "engine/widgets/Theme.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/team/TeamTools.h"
#include "local_servers/state/Tasks.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneManager.h"
#include "scene/SceneNames.h"
#include "tables/TableRaidRunMap.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static PageClass<TaskFightEnterPage> taskFightEnterPageEntry{"TaskFightEnterPage", PopUp};

TaskFightEnterPageArgs TaskFightEnterPage::Sample() {
  constexpr int task = 2002, smugglers = 101;
  msg::TaskTarget goal =
      sample::Goal(TargetType::PASS_RAID_FIRST, "Find the ship", smugglers, 0, {"0", "100105", "Go!"});
  goal.targetId = 10 * task;
  const msg::TaskInfo told{.taskId = task,
                           .taskName = "Salt in the powder room",
                           .type = TaskType::MAIN_LINE,
                           .goals = {goal},
                           .state = TaskState::TASK_DOING};
  TaskData::Instance().UpdateTaskList({told});
  const auto* raid = First(TaskData::Instance().GetTaskTargetsByType(TargetType::PASS_RAID_FIRST));
  if (!raid) return {};
  return {raid->TaskId(), raid->targetId, msg::RaidType::MAIN_RAID, raid->raidId, raid->plotSeqId};
}

void TaskFightEnterPage::DoOpen() {
  QXPage::DoOpen();
  if (!OpenInternal()) return Close();
  if (PageManager::Instance().IsOpen("UITaskPage")) ClosePage("UITaskPage");
}

void TaskFightEnterPage::DoReopen() {
  QXPage::DoReopen();
  if (!OpenInternal()) Close();
}

bool TaskFightEnterPage::OpenInternal() {
  args = Param<TaskFightEnterPageArgs>();
  const auto* target = TaskData::Instance().GetTaskTarget(args.taskId, args.taskTargetId);
  _runMapData = TaskLogic::FindRunMap(args.raidType, args.raidId);
  const bool isRaid = target && (target->targetType == TargetType::PASS_RAID_FIRST ||
                                 target->targetType == TargetType::PASS_ANY_RAID_TIMES);
  if (!isRaid || !_runMapData) return false;

  const bool hasBoss = _runMapData->strongBoss == 1;
  bgTexture = _runMapData->image;
  taskNameLabel = target->ownerTask->TaskName();
  taskTargetDescLabel = TableTextBlo::TransferText(_runMapData->desc);
  btnText = T(IsConditionRunmap() ? "GoTo" : "GoToFight");
  bossObj->SetActive(hasBoss);
  normalObj->SetActive(!hasBoss);
  if (hasBoss && effectRoot->Children().empty())  // it burns on while another page lies above
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_TaskEnterFightEgge, effectRoot.Get());
  ShowPower();
  ShowTalk(*target);
  if (const auto& scene = SceneManager::Instance().currentScene) scene->ShowTownPage(false);
  return true;
}

void TaskFightEnterPage::ShowPower() {
  const bool isEnough = CommonMethod::CheckFightPower(_runMapData->fightPoint);
  recommendFightPointLabel = fmt::to_string(int{_runMapData->fightPoint});
  recommendFightPointLabel->SetColor(isEnough ? theme::Good : theme::Bad);
  recommendFightPointBtn->node.SetActive(!isEnough);
}

void TaskFightEnterPage::ShowTalk(const TaskTargetLocal& target) {
  const auto* npc = TableSceneBlo::GetTableSceneNpc(target.npcId);
  dialogContentRoot->SetActive(npc);
  if (!npc) return;
  const std::string_view words =
      target.dialogContent.empty() ? npc->defaultDialog : std::string_view(target.dialogContent);
  dialogTalkerText = CommonMethod::ConvertSpecialName(npc->name);
  dialogContentText = CommonMethod::ConvertSpecialName(TableTextBlo::TransferText(words));
}

bool TaskFightEnterPage::IsConditionRunmap() const { return _runMapData->beginConditionGroupId > 0; }

void TaskFightEnterPage::OnGotoButtonClick() {
  if (!btnCd->CanClick()) return;
  btnCd->ResetCD();
  if (TeamTools::PlayerIsInTeam()) return Tip(T("InTeamCantChallenge"));
  CommonMethod::CheckFightPowerByTips(_runMapData->fightPoint, {this, &TaskFightEnterPage::EnterFightCheck},
                                      {this, &TaskFightEnterPage::EnterAllTheSame});
}

void TaskFightEnterPage::EnterAllTheSame() {
  const auto raid = args;
  Close();
  EnterBattle(raid);
}

// Some run maps want another formation, which the player should know before.
void TaskFightEnterPage::EnterFightCheck() {
  const bool asksFirst = IsConditionRunmap();
  const auto raid = args;
  Close();
  if (!asksFirst) return EnterBattle(raid);
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("RunMapConditionNpcDesc"),
                                       .callback = IfConfirmed([raid] { EnterBattle(raid); }),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

void TaskFightEnterPage::EnterBattle(const TaskFightEnterPageArgs& raid) {
  TaskLogic::Instance().EnterTaskBattle_Raid(raid.taskId, raid.taskTargetId, raid.raidType, raid.raidId,
                                             raid.plotSeqId);
}

void TaskFightEnterPage::OnClickToLiftFightPointBtn() {
  CommonMethod::OnClickToLiftFightPointBtn(_runMapData->fightPoint);
}
