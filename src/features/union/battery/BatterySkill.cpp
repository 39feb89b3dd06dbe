/*
 * Lists the skills of a battery and opens the details of a clicked one. Show keeps the battery's
 * state and the number of skills, because OnSkill needs them later.
 */
#include "features/union/battery/BatterySkill.h"

#include "queries/TableUnionInfoBlo.h"

static Class<BatterySkill> batterySkillEntry{"BatterySkill"};

void BatterySkill::Show(const BatterySkillStates& skills, const BatteryInfo& info) {
  node.SetActive(true);
  skillDetail->Close();
  batteryInfo = info;
  activeSkillCount = static_cast<int>(skills.size());
  skillItem.Show(TableUnionInfoBlo::GetBatterySkillsByBatteryId(info.batteryId),
                 [&](BatterySkillCell& cell, const TableUnionBatterySkill* row) {
                   cell.InitData(*row, skills, info.batteryLevel, {this, &BatterySkill::OnSkill});
                 });
  const auto* level = TableUnionInfoBlo::GetBatteryLev(info.batteryId, info.batteryLevel);
  unlockSkillText.SetActive(level);
  // Three entries with a limit of 5 read "3/5"; without a row for the level the text is hidden.
  if (level) unlockSkillText = fmt::format("{}/{}", activeSkillCount, level->activeSkillLimit);
}

void BatterySkill::OnSkill(BatterySkillCell& cell) { skillDetail->Show(cell, batteryInfo, activeSkillCount); }

void BatterySkill::ShowSwitched(const msg::Ref<msg::UnionBatterySkill>& skill, bool isActive) {
  for (const auto& cell : skillItem.Shown()) {
    // Only the matching cell is drawn again, as a new Show would close the details.
    if (cell->Skill().batterySkillId == skill->batterySkillId) cell->Refresh({skill});
  }
  skillDetail->Refresh(isActive);
}
