/*
 * Follows the course of a battle on the display: rounds, turns, skills, hp, buffs and silenced
 * slots. Listen ties the events to the handlers, which pass the news to the child panels. A skill
 * that hides parts of the screen leaves its traces in `last` at the start of an action, and the
 * end of the action reads them to put those parts back. Start and end therefore have to come in
 * pairs, though an end without traces does no harm.
 */
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/bars/BattleHeroPanel.h"
#include "battle/panels/bars/BattleHpBarPanel.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/panels/controls/BattleControlPanel.h"
#include "battle/panels/counters/BattleComboCountdownPanel.h"
#include "battle/panels/counters/BattleRoundPanel.h"
#include "battle/panels/counters/BattleSecretPlaceScorePanel.h"
#include "battle/panels/order/NewSequentialLine.h"
#include "battle/panels/overlays/BattleSkillNamePanel.h"
#include "battle/panels/quick_talk/QuickTalk.h"
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"
#include "battle/panels/teams/BattleFormationUI.h"
#include "battle/panels/teams/BattleTeamPanel.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/units/BattleHero.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "startup/Events.h"

void BattlePanelNormal::Listen() {
  using namespace CommonEvent;
  // Has to come first: the base ends the old subscriptions, and any made before it would be lost
  // at once.
  BattlePanel::Listen();
  ListenToCounters();
  On(ON_ROUND_BEGIN, &BattlePanelNormal::RoundBegin);
  On(ON_HERO_READY, &BattlePanelNormal::SailorActionReady);
  On(ON_HERO_ACTION_QUEUE, &BattlePanelNormal::SailorSubActionQueue);
  On(ON_HERO_ACTION_BEGIN, &BattlePanelNormal::SailorSubAction);
  On(ON_HERO_DEAD, &BattlePanelNormal::SailorDead);
  On(ON_ALL_HP_REFRESH, &BattlePanelNormal::UpdateHpValue);
  On(ON_QTE_TIMEOUT, &BattlePanelNormal::OnComboCountDownDone);
  On(ON_HERO_ACTION_POINT_CHANGE, &BattlePanelNormal::UpdateActionPoint);
  On(ON_HERO_COST_ACTION_POINT_CHANGE, &BattlePanelNormal::OnHeroCostActionPointChage);
  On(ON_HERO_SLIENCE, &BattlePanelNormal::OnHeroSlienceSlots);
  On(ON_HERO_SLIENCE_CANCEL, &BattlePanelNormal::OnHeroUnSlienceSlots);
  On(ON_HERO_SPECIFY_SLIENCE, &BattlePanelNormal::OnHeroSlience);
  On(ON_HERO_SPECIFY_SLIENCE_CANCEL, &BattlePanelNormal::OnHeroUnSlience);
  On(ON_Analysis_LowFPS, &BattlePanelNormal::OnAnalysisLowFPS);
}

void BattlePanelNormal::RoundBegin(int roundNum, int maxRoundNum, bool isLast) {
  const BattleViewCtrl* battle = viewCtrl();
  // Without a battle there is no score or order to read, so the round's number is not shown
  // either.
  if (!battle) return;
  roundNumPanel->Show();
  roundNumPanel->UpdateRoundNum(roundNum, maxRoundNum);
  secretScorePanel->UpdateSecretPlaceFightScore(battle->ShowSecretPlaceFightScore(), battle->secretPlaceFightScore);
  // The buttons and the unit's panel stay away until the next ready event shows them again.
  if (isLast) {
    skillRunnerPanel->Hide();
    heroPanel->Hide();
    sequentialLine->InitSequetialLine(battle->curSequential);
  }
  controlPanel->Refresh();
}

void BattlePanelNormal::OnSequenctialUpdate(const BattleSequential& seq) { sequentialLine->UpdateSequentialLine(seq); }

// Without a unit or a battle, the display of the turn before is left standing.
void BattlePanelNormal::SailorActionReady(BattleHero* unit, const BattleSequential& seq) {
  if (!unit || !viewCtrl()) return;
  heroPanel->Init(*unit);
  heroPanel->Show();
  OnSequenctialUpdate(seq);
  OfferSkillsOf(unit);
  // Hidden only for a player who fights alone and is in no team. This is also what brings quick
  // talk back after a final skill has hidden it.
  quickTalk.SetActive(!viewCtrl()->IsMySelfSinglePlayerOnly() || TeamTools::PlayerIsInTeam());
}

bool BattlePanelNormal::IsShowSkillRunnerPanel(const BattleHero* unit) {
  return unit && unit->IsOwnSelf() && !unit->isForceRobot;
}

// The data is set before the buttons are shown, so they never appear with the skills of the unit
// before. Null is allowed and hides them.
void BattlePanelNormal::OfferSkillsOf(BattleHero* unit) {
  const bool isOffered = IsShowSkillRunnerPanel(unit);
  if (isOffered) skillRunnerPanel->SetData(*unit);
  skillRunnerPanel->SetShown(isOffered);
}

// The choice is made, so a running countdown goes away at once instead of waiting for the skill to
// begin.
void BattlePanelNormal::SailorSubActionQueue(BattleHero*, SkillClassType skillClass, int skillIndex) {
  skillRunnerPanel->OnHeroActionCast(skillClass, skillIndex);
  HideComboCountdownPanel();
  UpdateHunNum_Consume();
}

void BattlePanelNormal::SailorSubAction(BattleHero* unit, BattleHeroSkill* skill, const BattleSequential& seq) {
  // A skill may come without a slot; then no button is marked as cast, and its name gets the
  // ordinary look.
  const BattleHeroSkillContainer* slot = skill ? skill->skillContainer : nullptr;
  if (slot) skillRunnerPanel->OnHeroActionRealCast(slot->skillClass, slot->skillIndex);
  OnSequenctialUpdate(seq);
  // The grand look takes both a final skill and an ActiveSkill slot: a final skill from any other
  // slot shows its name the ordinary way.
  if (skill)
    PopupSkillName(skill->skillName, skill->isFinal && slot && slot->skillClass == SkillClassType::ActiveSkill);
  if (unit && unit->IsQTENeedShow()) {
    ShowComboCountdownPanel(unit->GetQteTime(), unit->GetQteMaxTime());
  } else {
    HideComboCountdownPanel();
  }
  // Comes last, so that a final skill hides the modules after the updates above have reached them.
  OnSpecialCameraSkillEnter(skill);
}

// The order counts: the base sets the combo to 0 and hides it, then the traces may write the
// camp's real counter back. The other way round, the 0 would win.
void BattlePanelNormal::SailorSubActionEnd(BattleHero* unit) {
  BattlePanel::SailorSubActionEnd(unit);
  OnSpecialCameraSkillLeave();
}

void BattlePanelNormal::PopupSkillName(const std::string& skillName, bool isFinal) {
  if (!skillName.empty()) skillNamePanel->Show(skillName, isFinal, 1);
}

void BattlePanelNormal::OnSpecialCameraSkillEnter(BattleHeroSkill* skill) {
  // With no skill there is nothing to undo, so older traces are dropped too.
  if (!skill) {
    last = {};
    return;
  }
  // The three marks are independent and add to what is already noted, so one action can leave
  // several traces.
  if (skill->isFinal) {
    SetMainModulesShown(false);
    last.isFinalSkill = true;
    last.finalCaster = skill->ownHero;
  }
  if (skill->isEnd) last.endSkillCamp = skill->ownHero->camp;
  if (skill->isSpecialCam) {
    hpBarPanel->Hide();
    last.isSpecialCamera = true;
  }
}

void BattlePanelNormal::OnSpecialCameraSkillLeave() {
  // Copies the traces and empties the field in one go, before any call below can lead back here.
  const SkillTraces traces = std::exchange(last, {});
  if (traces.isFinalSkill) {
    SetMainModulesShown(true);
    // Showing the modules does not show the skill buttons, so they are offered anew to the caster.
    OfferSkillsOf(traces.finalCaster);
    hpBarPanel->RefreshValue();
    hpBarPanel->ShowAllHpBarsSwitch(hpBarPanel->IsAllShowOn());
  }
  // Writes the number only; the panel stays hidden until the next combo update.
  if (traces.endSkillCamp && viewCtrl()) SetComboCountForce(viewCtrl()->GetComboCounter(*traces.endSkillCamp));
  if (traces.isFinalSkill || traces.isSpecialCamera) hpBarPanel->Show();
}

// A null unit skips its own bar but still refreshes the totals, which also suits a buff whose
// shield has changed.
void BattlePanelNormal::SailorHpChange(BattleHero* unit) {
  if (unit) hpBarPanel->OnHpChange(*unit);
  UpdateHpValue();
}

void BattlePanelNormal::UpdateHpValue() {
  const BattleViewCtrl* battle = viewCtrl();
  if (!battle) return;
  for (const FightCampEnum camp : {FightCampEnum::Left, FightCampEnum::Right}) {
    BattleTeamPanel& team = camp == FightCampEnum::Left ? *teamPanelAlly : *teamPanelEnemy;
    team.OnTotalHpChange(battle->GetTotalHp(camp), battle->GetTotalMaxHp(camp), battle->GetTotalSourceMaxHp(camp));
  }
}

// The unit's panel is told first, then the base passes the same buff to the hp bars.
void BattlePanelNormal::OnBuffOn(BattleBuffBase* buff) {
  heroPanel->uiBuffMgr->OnBuffOn(buff);
  BattlePanel::OnBuffOn(buff);
}

void BattlePanelNormal::OnBuffOff(BattleBuffBase* buff) {
  heroPanel->uiBuffMgr->OnBuffOff(buff);
  BattlePanel::OnBuffOff(buff);
}

// Every camp but the right one falls to the left formation; a null unit is ignored.
void BattlePanelNormal::OnHeroFormationInfoUpdate(BattleHero* hero) {
  if (hero) (hero->camp == FightCampEnum::Right ? rightFormationUI : leftFormationUI)->OnBattleHeroInfoUpdate(*hero);
}

// The unit is not looked at: both panels refresh from what they already hold.
void BattlePanelNormal::UpdateActionPoint(BattleHero*) {
  heroPanel->UpdateHunNum();
  skillRunnerPanel->OnActionPointChange();
}

void BattlePanelNormal::UpdateHunNum_Consume() { heroPanel->UpdateHunNum(); }
void BattlePanelNormal::OnHeroSlience(BattleHero* hero) { skillRunnerPanel->OnHeroSlience(hero); }

void BattlePanelNormal::OnHeroCostActionPointChage(BattleHero* hero) {
  skillRunnerPanel->OnHeroCostActionPointChage(hero);
}

void BattlePanelNormal::OnHeroSlienceSlots(BattleHero* hero, const Slots& skillClass, const Slots& skillIndex) {
  skillRunnerPanel->SetSlotsSlienced(hero, skillClass, skillIndex, true);
}

void BattlePanelNormal::OnHeroUnSlienceSlots(BattleHero* hero, const Slots& skillClass, const Slots& skillIndex) {
  skillRunnerPanel->SetSlotsSlienced(hero, skillClass, skillIndex, false);
}

// Only ever hides. Turning auto off does not bring the buttons back here; OfferSkillsOf does that.
void BattlePanelNormal::RefreshSkillRunnerPanel() {
  if (SkillRunnerPanel::IsHiddenByAuto()) skillRunnerPanel->Hide();
}

void BattlePanelNormal::ShowComboCountdownPanel(float countDown, float countDownMax) {
  // With 3 left of 5 the share is 0.6.
  comboCountdownPanel->Show(countDown, countDownMax > 0 ? countDown / countDownMax : 0);
}

void BattlePanelNormal::HideComboCountdownPanel() { comboCountdownPanel.SetActive(false); }

// The countdown goes first, then the buttons learn that the time to press has passed.
void BattlePanelNormal::OnComboCountDownDone() {
  HideComboCountdownPanel();
  skillRunnerPanel->OnHeroActionQteTimeout();
}
