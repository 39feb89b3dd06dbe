/*
 * Fills one row of the battery's skill list and works out its state. InitData stores the table
 * row, the level and the callback, then Refresh draws the lock, the tint and the caption. Refresh
 * reads what InitData stored, so InitData must come first.
 */
#include "features/union/battery/BatterySkillCell.h"

#include "base/Find.h"
#include "tables/TableTextBlo.h"
#include "tables/TableUnionBatterySkill.h"
#include "ui/pictures/ShowPicture.h"

static Class<BatterySkillCell> batterySkillCellEntry{"BatterySkillCell"};

void BatterySkillCell::InitData(const TableUnionBatterySkill& row, const BatterySkillStates& states, int level,
                                OnClickSkill click) {
  dictSkill = &row;
  batteryLevel = level;
  onClick = std::move(click);
  skillNameText = std::string(row.batterySkillName);
  ShowPicture(*skillIcon, TextureType::SKILL, row.batterySkillIcon);
  Refresh(states);
}

bool BatterySkillCell::IsUnlocked() const { return batteryLevel >= dictSkill->batterySkillUnlockLev; }

// A skill that is missing from the states counts as off, just like one whose activeState is not 1.
bool BatterySkillCell::UpdateSkillState(const BatterySkillStates& states) const {
  return bool(Find(states, &msg::UnionBatterySkill::batterySkillId, dictSkill->batterySkillId,
                   &msg::UnionBatterySkill::activeState, 1));
}

void BatterySkillCell::Refresh(const BatterySkillStates& states) {
  constexpr Color dim{0.48f, 0.49f, 0.49f};
  isActive = UpdateSkillState(states);
  lockImg.SetActive(!IsUnlocked());
  if (auto* picture = skillIcon->Picture()) picture->SetColor(IsUnlocked() ? Color::white : dim);
  // With an unlock level of 5, level 4 shows the level needed, while level 5 shows a caption only
  // if the skill is on.
  cdtText.SetActive(!IsUnlocked() || isActive);
  cdtText = IsUnlocked() ? T("ActiveSkill") : T("LevelUnlock", dictSkill->batterySkillUnlockLev);
}
