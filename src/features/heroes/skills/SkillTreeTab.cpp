/*
 * Shows a hero's skills on a tab and keeps them current. OnShowTab subscribes to replies and
 * events and leads every selection, from tree, slots or panel, to SelectSkill. Several replies
 * simply redraw through Refresh, while the skill events play effects or update a part. uiHero and
 * curSkill are the state that these paths share.
 */
#include "features/heroes/skills/SkillTreeTab.h"

#include "data/Events.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/heroes/Events.h"
#include "features/heroes/skills/ResetSkills.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<SkillTreeTab> skillTreeTabEntry{"SkillTreeTab"};

void SkillTreeTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  On(&SkillTreeTab::OnSkillSelectCallBack);
  On(&SkillTreeTab::OnReply);
  On(&SkillTreeTab::OnActived);
  On(&SkillTreeTab::OnSkillChangeSwitch);
  On(&SkillTreeTab::OnSkillResetCallback);
  On(CommonEvent::ON_SKILL_EQUIP_CHANGE, &SkillTreeTab::OnSkillEquipChange);
  On(CommonEvent::ON_SKILL_LEVEL_CHANGE, &SkillTreeTab::OnSkillLevelUp);
  On(CommonEvent::ON_SKILL_BATCH_EVEL_UP, &SkillTreeTab::OnSkillBatchLevelUp);
  tree->onSelect = {this, &SkillTreeTab::SelectSkill};
  // Closing the panel goes through SelectSkill too, so that the mark in the tree disappears with
  // it.
  detailPanel->closed = [self = Handle(this)] { self->SelectSkill(nullptr); };
  for (SkillEquipSolt* slot : dragPanel->solts) slot->onSelect = {this, &SkillTreeTab::SelectSkill};
  // Comes after the callbacks are set, because the tree passes onSelect on to its nodes when it
  // builds them.
  ShowHero(ChosenHero());
}

void SkillTreeTab::CloseTab() {
  SelectSkill(nullptr);
  UIFormationTab::CloseTab();
}

// The page chooses its hero anew when it comes back.
void SkillTreeTab::ShowHero(const std::shared_ptr<HeroData>& hero) {
  // The same hero keeps its selected skill and the scroll position; another one starts at the top
  // with nothing selected.
  if (hero && hero == uiHero) return ReShowTab();
  Refresh(hero, nullptr);
  tree->ScrollToTop();
}

void SkillTreeTab::Refresh(const std::shared_ptr<HeroData>& hero, const std::shared_ptr<SkillData>& skill) {
  uiHero = hero;
  // Everything below dereferences uiHero, so without a hero only the panel is hidden.
  if (!hero) return detailPanel->Hide();
  RefreshLeftTop();
  tree->Show(SkillTreeSource::Own(hero));
  RefreshRight();
  // Has to follow tree->Show, which unselects the nodes when it rebuilds them.
  SelectSkill(skill ? hero->GetSkillById(skill->skillId) : nullptr);  // a hero's skills may have been made anew
}

void SkillTreeTab::RefreshLeftTop() {
  const bool isDemo = uiHero->IsValidDemoHero();
  demoSkillTitle.SetActive(isDemo);
  skillPointObj.SetActive(!isDemo);
  explainBtn.SetActive(!isDemo);
  // Planning needs a hero that is owned and no demo, while resetting and adding points below ask
  // only for ownership.
  simulationBtn.SetActive(!isDemo && uiHero->isHave);
  resetBtn.SetActive(uiHero->isHave);
  addPointBtn.SetActive(uiHero->isHave);
  skillPointText = uiHero->skillPoint;
  addSkillPointText = fmt::format("+{}", uiHero->addSkillPoint);
  addSkillPointText->node.SetActive(uiHero->addSkillPoint > 0);
  bindCoinLabel->SetHeroData(uiHero);
}

// The fifth slot comes with promotion.
void SkillTreeTab::RefreshRight() {
  const auto& solts = dragPanel->solts;
  // The position of a slot in the panel serves as its SkillOnIndex, so the order of solts has to
  // match that enum.
  for (size_t i = 0; i < solts.size(); ++i)
    solts[i].Init(uiHero->GetUISkillOnByIndex(static_cast<SkillOnData::SkillOnIndex>(i)));
  const bool isNewPromotion =
      SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_NewPromotion);
  // A promotion level above 0 is enough by itself. ShowPromotion counts only while the switch is
  // on.
  const bool isPromoted = uiHero->promotionLevel > 0 || (isNewPromotion && uiHero->ShowPromotion());
  solts[SkillOnData::_Ultimate_Skill_5].node.SetActive(isPromoted);
}

void SkillTreeTab::SelectSkill(std::shared_ptr<SkillData> skill) {
  curSkill = std::move(skill);
  if (curSkill) {
    detailPanel->Show(curSkill);
  } else {
    detailPanel->Hide();
  }
  tree->RefreshSelectSignal(curSkill);
}

// What the server answers. The hero knows of it already.

void SkillTreeTab::OnSkillSelectCallBack(const msg::SCHeroSkillPutOnOrOff&) {
  QxGuideFlagManager::Instance().SetFlagValue("FirstEquipSkill", true, false);
  ReShowTab();
}

void SkillTreeTab::OnSkillResetCallback(const msg::SCHeroSkillReset& reply) {
  if (reply.result != 0) return Tip(T("skillResetFail"));
  // Drops the selection along with the old levels. A reset of another hero changes nothing here.
  if (uiHero && reply.heroGuid == uiHero->heroGuid) Refresh(uiHero, nullptr);
}

void SkillTreeTab::OnSkillEquipChange(SkillOnData* slot, int, int) {
  // Only a filled slot of the shown hero flashes; taking a skill out stays quiet.
  if (slot && !slot->IsEmpty() && uiHero && slot->GetOwnHero() == uiHero.get())
    dragPanel->solts[slot->GetIndex()].effect->Fire();
}

void SkillTreeTab::OnSkillLevelUp(const std::shared_ptr<SkillData>& skill) {
  if (!skill || !uiHero || skill->ownHero != uiHero.get()) return;
  const bool isShown = curSkill && curSkill->skillId == skill->skillId;
  // Level 1 means that the skill has just been learned, which is celebrated in the tree and the
  // panel. A rise from 3 to 4 concerns the panel alone, and only if it shows this skill.
  if (skill->level != 1) {
    if (isShown) detailPanel->OnSkillLevelUp();
    return;
  }
  if (auto* item = tree->NodeOf(*skill)) tree->Run(tree->PlayUnlockEffect(*item));
  if (isShown) detailPanel->OnSkillUnlock();
}

void SkillTreeTab::OnSkillBatchLevelUp(const std::shared_ptr<HeroData>& hero) {
  if (hero != uiHero) return;
  // Redraws points and buttons but leaves the tree as it stands, since the effect first burns the
  // old one away.
  RefreshLeftTop();
  tree->PlaySkillTreeFireEffect();
}

// Buttons.

void SkillTreeTab::OnAddSkillPointButtonClick() {
  if (uiHero) OpenPage("SkillPointAddPage", uiHero->heroId);
}

void SkillTreeTab::OnSkilllResetButtonClick() {
  if (uiHero) Run(ResetSkills(uiHero));
}

void SkillTreeTab::OnClickSimulation() {
  const auto& switches = SwitchManager::Instance();
  // While the switch is off, the player gets its tip instead of the page.
  if (!switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_SkillSimulate))
    return switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_SkillSimulate);
  if (uiHero) OpenPage("SkillTreeSimulatePage", uiHero->heroId);
}

void SkillTreeTab::OnBuffDescButtonClick() { OpenPage("BuffDescPage"); }
