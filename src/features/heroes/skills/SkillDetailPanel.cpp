/*
 * Drives the panel on which an owned hero's skill is learned, raised or switched. Show decides
 * from the skill's state which buttons, price and conditions appear, and the slider then sets the
 * price for the chosen number of levels. OnUpgradeButtonClick checks that price and sends the
 * request without changing the skill itself. curSkill links the callbacks to what is shown, and
 * shownLevel tells whether the skill has risen since.
 */
#include "features/heroes/skills/SkillDetailPanel.h"

#include "common/Sounds.h"
#include "data/player/PlayerCoinData.h"
#include "network/Talk.h"
#include "protocol/hero.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<SkillDetailPanel> skillDetailPanelEntry{"SkillDetailPanel"};

void SkillDetailPanel::Show(std::shared_ptr<SkillData> skill) {
  node.SetActive(true);
  const bool isSame = curSkill == skill && shownLevel == skill->level;  // it is seen again
  // Read before the slider is switched off below. A repeated Show of the same skill at the same
  // level keeps the chosen number, say 3; another skill or a new level starts again at 1.
  const int levels = isSame && levelUpSliderCtrl->node.Active() ? levelUpSliderCtrl->Value() : 1;
  // Must be set before the slider is filled, as its callback takes the price from curSkill.
  curSkill = skill;
  shownLevel = skill->level;
  about->Show(*skill);
  const bool isOwned = skill->ownHero && skill->ownHero->isHave;
  const bool isLearned = skill->IsUnlock(), isAtMost = isLearned && skill->IsLevelMax();
  unlockButton.SetActive(isOwned && !isLearned);
  levelUpButton.SetActive(isOwned && isLearned && !isAtMost);
  levelMaxSingal.SetActive(isAtMost);
  switchObj.SetActive(isOwned && isLearned && skill->IsSkillHaveSwitch());  // at the highest level too
  if (skill->IsSkillHaveSwitch()) switcher = skill->isSwitchOn;
  levelUpSliderCtrl.SetActive(false);
  costObj->Hide();
  about->conditionObj->Hide();
  // At the highest level there is neither a price nor a condition to show.
  if (isAtMost) return;
  if (isLearned) {
    ShowLearned(*skill, levels);
  } else {
    ShowLocked(*skill);
  }
}

void SkillDetailPanel::ShowLocked(const SkillData& skill) {
  if (skill.IsCanLevelUp()) {
    costObj->Show();
    costObj->SetData({skill.levelUpCostSkillPoint, skill.levelUpCostCoin}, skill.ownHero);
  } else if (const auto missing = ParseLevelUpConditions(skill); !missing.empty()) {
    about->conditionObj->Show(missing, false);
  }
}

void SkillDetailPanel::ShowLearned(const SkillData& skill, int levels) {
  if (!skill.IsCanLevelUp()) return about->conditionObj->Show(ParseLevelUpConditions(skill), true);
  costObj->Show();
  levelUpSliderCtrl.SetActive(true);
  // The range may be 0 when the gold or points do not suffice. The slider still offers one level
  // then, so that its price can be seen with the lack marked.
  levelUpSliderCtrl->Init(1, std::max(ParseSkillLevelRange(skill), 1));  // tells the price of one level
  if (levels > 1) levelUpSliderCtrl->SetCount(levels);
}

// Adds the awakening to the general conditions, and looks for earlier skills in the hero itself.
std::vector<std::string> SkillDetailPanel::ParseLevelUpConditions(const SkillData& skill) const {
  const HeroData* hero = skill.ownHero;
  if (!hero) return {};
  auto missing = SkillDetail::ParseLevelUpConditions(skill, [&](int id) { return hero->GetSkillById(id); });
  if (hero->awakeLevel < skill.unlockHeroAwakeLevel) {
    missing.push_back(T(hero->awakeLevel > 0 ? "skillLevelUpCondition_awakeLevel" : "skillActiveCondition_awakeLevel",
                        skill.unlockHeroAwakeLevel));
  }
  return missing;
}

// So many levels the hero may rise and the player can pay for at once.
int SkillDetailPanel::ParseSkillLevelRange(const SkillData& skill) const {
  const HeroData& hero = *skill.ownHero;
  const int64_t gold = Coins().GetGold() + hero.bindHeroCoinNum;
  int count = 0;
  while (!skill.IsRelatedSkill() && skill.level + count < skill.maxLevel) {
    const int next = skill.level + count + 1;
    const SkillPrice price = SkillPrice::Of(skill, skill.level, next);
    if (hero.level < HeroLevelFor(skill, next) || gold < price.coins ||
        hero.skillPoint + hero.addSkillPoint < price.points)
      break;
    ++count;
  }
  return count;
}

void SkillDetailPanel::OnLevelUpSliderValueChange(int levels) {
  if (!curSkill) return;
  costObj->SetData(SkillPrice::Of(*curSkill, curSkill->level, curSkill->level + levels), curSkill->ownHero);
}

void SkillDetailPanel::OnUpgradeButtonClick() {
  const auto skill = curSkill;
  const HeroData* hero = skill ? skill->ownHero.Get() : nullptr;
  if (!hero) return;
  const bool isLearned = skill->IsUnlock();
  if (!skill->IsCanLevelUp()) return Tip(T(isLearned ? "skillConditionLevelupTip" : "skillConditionUnlockTip"));
  // For a learned skill this is the price the slider last put on display; a locked one has its
  // price in its own fields.
  const SkillPrice price =
      isLearned ? costObj->Price() : SkillPrice{skill->levelUpCostSkillPoint, skill->levelUpCostCoin};
  const bool lacksPoints = hero->skillPoint + hero->addSkillPoint < price.points;
  const bool lacksGold = Coins().GetGoldAndMoney() + hero->bindHeroCoinNum < price.coins;
  // If both are short, a learned skill reports the gold, but a locked one reports the points
  // below.
  if (lacksGold && (isLearned || !lacksPoints)) return Tip(T("gold_notEnough"));
  if (lacksPoints) return Tip(T("skillPoint_lack"));
  if (isLearned) {
    Ask(msg::CSHeroSkillLevelUp{
        .heroGuid = hero->heroGuid, .skillId = skill->skillId, .levelUpNum = levelUpSliderCtrl->Value()});
  } else {
    Ask(msg::CSActivateSkill{.heroGuid = hero->heroGuid, .skillId = skill->skillId});
  }
}

void SkillDetailPanel::OnSkillSwitchValueChange(bool isOn) {
  // Setting the switcher to the state the skill already has sends nothing.
  if (curSkill && curSkill->ownHero && curSkill->isSwitchOn != isOn) Run(Switch(curSkill));
}

// Shares ownership of the skill, as the player may choose another one while the answer is awaited.
Routine SkillDetailPanel::Switch(std::shared_ptr<SkillData> skill) {
  const auto reply =
      co_await Ask(msg::CSChangeSkillSwitch{.heroGuid = skill->ownHero->heroGuid, .skillId = skill->skillId});
  // Puts the switcher back, but only if it still belongs to this skill.
  if (!reply && skill == curSkill) switcher = skill->isSwitchOn;  // it was refused
}

void SkillDetailPanel::OnSkillLevelUp() {
  effect->Fire();
  CommonMethod::PlayUIAudio("SkillUp");
}

void SkillDetailPanel::OnSkillUnlock() {
  unlockEffect->Fire();
  CommonMethod::PlayUIAudio("SkillUnlock");
  Run(Darken());
}

// Keeps the picture dark for one second after the unlocking, while the effect plays over it, then
// lightens it.
Routine SkillDetailPanel::Darken() {
  about->SetDark(true);
  co_await Seconds(1);
  about->SetDark(false);
}
