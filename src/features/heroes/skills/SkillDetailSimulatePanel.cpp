/*
 * Lets the player try out skill levels in a plan, without asking the server. Show takes the skill
 * and its plan, and the slider here stands for the level to reach, not for a number of levels to
 * add. The button checks the plan's rules and points, writes the level into the plan and then
 * sends an event with the skill. Both curSkill and simulateData must be set before the callbacks
 * can do their work.
 */
#include "features/heroes/skills/SkillDetailSimulatePanel.h"

#include "common/Sounds.h"
#include "features/heroes/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<SkillDetailSimulatePanel> skillDetailSimulatePanelEntry{"SkillDetailSimulatePanel"};

void SkillDetailSimulatePanel::Hide() {
  hint.SetActive(true);
  detail.SetActive(false);
}

void SkillDetailSimulatePanel::Show(std::shared_ptr<SkillData> skill, std::shared_ptr<SkillTreeSimulateData> plan) {
  simulateData = std::move(plan);
  if (!skill || !simulateData) return Hide();
  hint.SetActive(false);
  detail.SetActive(true);
  // Set before the slider or the price is touched, since their callback reads it.
  curSkill = skill;
  about->Show(*skill);
  costObj->Show();
  about->conditionObj->Hide();
  levelUpSliderCtrl.SetActive(skill->IsUnlock());
  levelButtonText = T(skill->IsUnlock() ? "MakeSure" : "unlock0");
  switchObj.SetActive(skill->IsUnlock() && skill->IsSkillHaveSwitch());
  if (skill->IsUnlock()) {
    ShowLearned(*skill);
  } else {
    ShowLocked(*skill);
  }
}

void SkillDetailSimulatePanel::ShowLocked(const SkillData& skill) {
  // The slider is hidden for a locked skill, so the price of level 1 is set by hand.
  OnLevelUpSliderValueChange(1);
  if (simulateData->SkillCanSetThisLevel(skill.skillId, 1)) return;
  costObj->Hide();
  // Earlier skills are looked up in the plan, so levels that were only tried out count as well.
  const auto missing =
      SkillDetail::ParseLevelUpConditions(skill, [this](int id) { return simulateData->GetSimulateSkillById(id); });
  if (!missing.empty()) about->conditionObj->Show(missing, false);
}

void SkillDetailSimulatePanel::ShowLearned(const SkillData& skill) {
  if (skill.IsSkillHaveSwitch()) switcher = skill.isSwitchOn;
  const int most = ParseSkillLevelRange(skill);
  // The lower end is the number of free levels, so a plan can also take levels back. If no level
  // is possible, the slider is fixed at 0.
  levelUpSliderCtrl->Init(most < 1 ? 0 : SkillPrice::FreeLevels(skill), std::max(most, 0));
  // Moves the slider by the difference to the present level: standing at 1 with a skill at level
  // 3, it gets 2 added.
  levelUpSliderCtrl->Add(skill.level - levelUpSliderCtrl->Value());
}

// The highest level that the hero may have and the plan's points are enough for.
int SkillDetailSimulatePanel::ParseSkillLevelRange(const SkillData& skill) const {
  int level = skill.level;
  while (!skill.IsRelatedSkill() && level < skill.maxLevel &&
         simulateData->originHero->level >= HeroLevelFor(skill, level + 1) &&
         simulateData->skillPoint >= SkillPrice::Of(skill, skill.level, level + 1).points)
    ++level;
  return level;
}

void SkillDetailSimulatePanel::OnLevelUpSliderValueChange(int level) {
  // No payer is passed, so nothing in the price is marked as short.
  if (curSkill) costObj->SetData(SkillPrice::OfLevels(*curSkill, level));
}

void SkillDetailSimulatePanel::OnUpgradeButtonClick() {
  const auto skill = curSkill;
  if (!skill || !simulateData) return;
  // Taken before the plan changes, so that the effect, the sound and the event still tell learning
  // from raising.
  const bool isLearned = skill->IsUnlock();
  const int level = isLearned ? levelUpSliderCtrl->Value() : 1;
  // Choosing the level the skill already has changes nothing and ends here without a tip.
  if (level == skill->level) return;
  if (!simulateData->SkillCanSetThisLevel(skill->skillId, level))
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("skillConditionLevelupTip");
  // Points are only checked on the way up; lowering a level needs none.
  if (level > skill->level && simulateData->skillPoint < SkillPrice::Of(*skill, skill->level, level).points)
    return Tip(T("skillPoint_lack"));
  (isLearned ? effect : unlockEffect)->Fire();
  CommonMethod::PlayUIAudio(isLearned ? "SkillUp" : "SkillUnlock");
  // Comes before the event, so that its listeners find the plan already changed. The switch keeps
  // its state.
  simulateData->SetLocalSkill(skill->skillId, level, skill->isSwitchOn);
  EventManager::TriggerEvent(isLearned ? CommonEvent::ON_SKILL_SIMULATE_CHANGE : CommonEvent::ON_SKILL_SIMULATE_ACTIVE,
                             skill);
}

void SkillDetailSimulatePanel::OnSkillSwitchValueChange(bool isOn) {
  // Changes the skill at once; there is no answer to wait for, as in SkillDetailPanel.
  if (curSkill) curSkill->SetSwitch(isOn);
}
