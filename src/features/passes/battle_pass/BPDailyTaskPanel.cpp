/*
 * Fills the daily tab from BattlePassData: task rows go into the scroll view, point chests onto
 * the reward bar. Claims leave as requests, and the panel is rebuilt when the reply raises an
 * event. After a task claim ON_BP_DATA_UPDATE comes before ON_BP_ACTIVE_CHANGE, so the rows and
 * chests are already new when the bar begins to run.
 */
#include "features/passes/battle_pass/BPDailyTaskPanel.h"

#include "base/Find.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/battle_pass/BPTaskRow.h"
#include "features/passes/Events.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"

using namespace CommonEvent;

static Class<BPDailyTaskPanel> bpDailyTaskPanelEntry{"BPDailyTaskPanel"};

void BPDailyTaskPanel::OnEnable() {
  On(ON_BP_DATA_UPDATE, &BPDailyTaskPanel::Refresh);
  On(ON_BP_ACTIVE_CHANGE, &BPDailyTaskPanel::OnActiveChange);
  On(COMMON_TASK_GET_REWARD, &BPDailyTaskPanel::OnGetBtn);
  Refresh();
}

void BPDailyTaskPanel::Refresh() {
  const auto& pass = BattlePassData::Instance();
  std::vector<CommonTaskItemData> tasks;
  for (const auto& task : pass.DailyTaskItems()) tasks.push_back(BPTaskRow(*task));
  scroll = std::move(tasks);

  std::vector<PointReward> chests;
  for (const auto& item : pass.activeItems) {
    // A chest whose id has no table row is left out.
    const auto* row = TableBattlePassBlo::GetPassActive(item->id);
    if (row)
      chests.push_back({item->id, row->needExp, StepRewards(item->state), CommonMethod::ParseItemBase(row->award)});
  }
  reward->Show(pass.curActive, chests);
}

void BPDailyTaskPanel::OnGetBtn(int taskId) {
  // The request below names the task's type, not its id, so the id is kept here for OnActiveChange
  // to find the card.
  claimedTask = taskId;
  if (const auto* row = TableBattlePassBlo::GetPassTask(taskId)) BattlePassData::CSGetTaskReward(row->taskType);
}

void BPDailyTaskPanel::OnChest(int id) { BattlePassData::CSGetActiveReward(id); }

// The card that was claimed shines, and its points run into the bar.
void BPDailyTaskPanel::OnActiveChange() {
  const auto& tasks = scroll->Data();
  // Searched in the list as Refresh has just rebuilt it, where the task may stand elsewhere;
  // without a match no card shines.
  const auto claimed = std::ranges::find(tasks, claimedTask, &CommonTaskItemData::taskId);
  Node* card = claimed == tasks.end() ? nullptr : scroll->CellOf(static_cast<int>(claimed - tasks.begin()));
  if (card) CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::BP_SAOGUANG, card);
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::BP_TIAO1, &reward->node);
  // From the points noted before the claim to the present ones, for example from 20 to 30.
  reward->RunTo(BattlePassData::Instance().LastActive, BattlePassData::Instance().curActive);
}
