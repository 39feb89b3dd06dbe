/*
 * Shows the boss's skills for one difficulty and the details of the one pressed. Init starts from
 * the level of the chosen chapter and SetDiffLevel from a new choice; both count from 1 and hand
 * ShowSkills a place from 0. ShowSkills reads the skill ids from the chapter row and gives each
 * slot a skill or null. A press travels back from the slot through clicked to ShowInfo.
 */
#include "features/copies/ultimate/UCDiffSkillPanel.h"

#include "base/Parse.h"
#include "common/Sounds.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<UCDiffSkillItem> uCDiffSkillItemEntry{"UCDiffSkillItem"};
static Class<UCDiffSkillPanel> uCDiffSkillPanelEntry{"UCDiffSkillPanel"};

void UCDiffSkillItem::Init(const TableUltimateBossSkill* tableSkill) {
  // The slot keeps a pointer to the table row and not a copy, so the row has to outlive it.
  TableData = tableSkill;
  maskObj.SetActive(!TableData);
  IconTex.SetActive(TableData);
  NameTxt = TableData ? std::string(TableData->skillName) : "";
  if (!TableData) return;
  ShowPicture(*IconTex, TextureType::SKILL, TableData->skillIcon);
}

void UCDiffSkillItem::SetState() {
  auto& effects = CommonEffectManager::Instance();
  shine = effects.PlayEffectImmediate(CommonEffectResId::UltimateChallenge_Skill, &IconTex->node);
}

void UCDiffSkillItem::Click() {
  // An empty slot ignores the press.
  if (TableData) clicked(*TableData);
}

void UCDiffSkillPanel::OnCreate() {
  HideInfo();
  // The slots are tied to the panel once, before any press; Init on a slot leaves clicked alone.
  for (const auto& item : SkillItems) item->clicked = {this, &UCDiffSkillPanel::ShowInfo};
}

void UCDiffSkillPanel::ShowSkills(int place) {
  const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter();
  const auto* row = chapter ? At(TableUltimateChallengeBlo::GetChapterInfos(chapter->ChapterId), place) : nullptr;
  // Without a chosen chapter or a row at that place the slots keep what they showed.
  if (!row) return;
  // Empty pieces are dropped, so 7;;9 fills the first two slots without a gap.
  const auto ids = text::Split(row->skillId, ";", text::Empty::Drop);
  // The loop runs over the slots and not the ids: two ids leave the last two of four slots
  // emptied, and a fifth id is not shown.
  for (int i = 0; i < SkillItems.Count(); ++i) {
    const auto* id = At(ids, i);
    const auto* skill = id ? TableUltimateChallengeBlo::GetBossSkill(text::ParseOr(*id, 0)) : nullptr;
    // Only a listed id without a row is an error; a slot beyond the end of the list is simply
    // empty.
    if (id && !skill) Log::Error("Can not get skill table data. skillId:{}", *id);
    SkillItems[i].Init(skill);
  }
}

void UCDiffSkillPanel::Init() {
  const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter();
  if (chapter) ShowSkills(chapter->GetDiffEntryLevel() - 1);
}

void UCDiffSkillPanel::SetDiffLevel(int diff) {
  ShowSkills(diff - 1);
  // Only a choice of difficulty brings the shine and the sound; Init fills the slots quietly.
  for (const auto& item : SkillItems) item->SetState();
  CommonMethod::PlayUIAudio("ui_select02");
}

void UCDiffSkillPanel::ShowInfo(const TableUltimateBossSkill& skill) {
  detailPanel.SetActive(true);
  ShowPicture(*detailIcon, TextureType::SKILL, skill.skillIcon);
  detailName = std::string(skill.skillName);
  // The table writes a line break as a backslash and an n, two characters that become a real one
  // here.
  detailDesc = text::Replace(skill.skillDesc, "\\n", "\n");
}

template ClassInfo& ClassInfo::Of<UCDiffSkillItem>();
template ClassInfo& ClassInfo::Of<UCDiffSkillPanel>();
