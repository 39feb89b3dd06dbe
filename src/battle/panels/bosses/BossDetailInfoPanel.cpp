/*
 * Looks up a boss in the table and fills the panel, with one row for each skill, which looks up
 * its own entry. Closing goes through the battle panel above.
 */
#include "battle/panels/bosses/BossDetailInfoPanel.h"

#include "base/Text.h"
#include "battle/panels/BattlePanelNormal.h"
#include "queries/TableBossInfoBlo.h"

// The cells spell a line break as a backslash and an n, two characters that become one real break.
static std::string WithLineBreaks(std::string_view cell) { return text::Replace(cell, "\\n", "\n"); }

void BossInfoSkillItem::SetData(int skillIndex) {
  const auto* skill = TableBossInfoBlo::GetTableBossSkillInfo(skillIndex);
  // A row without a skill entry hides, and comes back once it is given one that exists.
  node.SetActive(skill);
  if (!skill) return;
  skillIcon = skill->SkillIcon;
  skillNameLabel = WithLineBreaks(skill->SkillName);
  skillDescLabel = WithLineBreaks(skill->SkillDesc);
}

void BossDetailInfoPanel::SetData(int bossId) {
  const auto* boss = TableBossInfoBlo::GetTableBossInfo(bossId);
  // An unknown id leaves the panel as it was.
  if (!boss) return;
  bossHeadIcon = boss->BossIcon;
  bossNameLabel = std::string(boss->BossName);
  bossTitleLabel = std::string(boss->BossTitle);
  bossDescLabel = WithLineBreaks(boss->BossDesc);
  bossSkillItem.Show(boss->BossSkillIndex, [](BossInfoSkillItem& row, int skill) { row.SetData(skill); });
}

void BossDetailInfoPanel::Close() {
  if (auto* panel = node.GetAbove<BattlePanelNormal>()) panel->HideBossDetailInfoPanel();
}
