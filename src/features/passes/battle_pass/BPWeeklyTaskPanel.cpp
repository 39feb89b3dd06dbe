/*
 * Shows the week's tasks and the experience they have brought against the weekly limit, such as
 * 300/1000. The panel only reads BattlePassData and sends nothing itself; each ON_BP_DATA_UPDATE
 * rebuilds both the list and the text.
 */
#include "features/passes/battle_pass/BPWeeklyTaskPanel.h"

#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/battle_pass/BPTaskRow.h"
#include "features/passes/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"

static Class<BPWeeklyTaskPanel> bpWeeklyTaskPanelEntry{"BPWeeklyTaskPanel"};

void BPWeeklyTaskPanel::OnEnable() {
  On(CommonEvent::ON_BP_DATA_UPDATE, &BPWeeklyTaskPanel::Refresh);
  Refresh();
}

void BPWeeklyTaskPanel::Refresh() {
  const auto& pass = BattlePassData::Instance();
  std::vector<CommonTaskItemData> tasks;
  for (const auto& task : pass.WeeklyTaskItems()) tasks.push_back(BPTaskRow(*task));
  scroll = std::move(tasks);
  progressTxt = fmt::format("{}/{}", pass.curWeekExp, TableConfig::npWeekTaskExpLimit);
}
