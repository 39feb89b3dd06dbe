/*
 * Lets the player arrange the crew before a fight or a run of sweeps; `isSweep` decides which of
 * them the button starts. The base page works on the run that CurRun returns, while this class
 * adds revives, the warning about free assist places and the start itself. A press goes through
 * OnClickFight, perhaps a question, and then GoFight. For a fight, the server's start message
 * closes the page; for sweeps it fades out and closes itself.
 */
#include "features/challenges/bloody_fight/BloodyFightFormationPage.h"

#include "common/PageShortcuts.h"
#include "data/formations/FormationWire.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "features/challenges/Events.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<BloodyFightFormationPage> bloodyFightFormationPageEntry{"BloodyFightFormationPage", PopUp};

static constexpr float secondsOfFade = 0.25f;

void BloodyFightFormationPage::Sample() { BloodyFightData::CSBloodyFightGetData(); }

BFRun& BloodyFightFormationPage::CurRun() const { return BloodyFight(); }

void BloodyFightFormationPage::DoOpen() {
  if (!Params().IsNone()) isSweep = Param<BFFormationPageParam>().isSweep;
  btnTxt = T(isSweep ? "Sweep" : "Start_Fight");
  On(CommonEvent::ON_BF_SELECT_HERO_CHANGE, &BloodyFightFormationPage::OnSpecificHeroChange);
  On(CommonEvent::ON_BF_REVIVE_DATA_CHANGE, &BloodyFightFormationPage::OnReviveDataChange);
  BFFormationPageBase::DoOpen();
  UGUITweenAlpha::Begin(node, secondsOfFade, 1).from = 0;
}

void BloodyFightFormationPage::OnFormationChange() {
  BFFormationPageBase::OnFormationChange();
  // The full news of the mode do not raise the event for revives, so the counter is also brought
  // up to date here.
  OnReviveDataChange();
  formationRedTip.SetActive(HasFreeAssistPlace());
}

// ---- Revives

void BloodyFightFormationPage::OnReviveDataChange() { remainReviveTimes = BloodyFight().remainReviveTimes; }

void BloodyFightFormationPage::OnSpecificHeroChange(int heroId) {
  // Only remembered here: the refresh shows the cells again, and OnHeroShown plays the effect on
  // the right one.
  revivedHeroId = heroId;
  RefreshHeros();
}

void BloodyFightFormationPage::OnHeroShown(UIBFListHero& cell, int heroId) {
  if (heroId != revivedHeroId) return;
  // Cleared at once, so that later refreshes do not repeat the effect.
  revivedHeroId = -1;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Fuhuo, &cell.node,
                                       [](Node& effect) { effect.rect->SetAnchored({}); });
}

void BloodyFightFormationPage::OnClickBuyReviveTime() { BloodyFight().CSBloodyFightBuyReviveTimes(); }

// ---- The fight, or the run of sweeps

bool BloodyFightFormationPage::HasFreeAssistPlace() const {
  const auto& formation = BloodyFight().formation;
  const auto assists = [](const SubBattleHeroData& slot) { return slot.battleHero && slot.pos != -1; };
  // With three places open and two assistants set, this is true. Without a formation it is false,
  // and no warning appears.
  return formation && std::ssize(All(formation->subBattleHeros, assists)) < OpenAssistPositions(formation->curArrayId);
}

void BloodyFightFormationPage::OnClickFight() {
  // The record holds the id of a raid, so choosing another raid brings the warning back.
  if (BloodyFight().FormationNotWarnRecord == BloodyFight().selectedRaidId || !HasFreeAssistPlace()) return GoFight();
  MessageBoxManager::CreateTogglePromptMessageBox(
      T("Bloody_Fight"), T("BF_Formation_Warn"), T("BF_Formation_Warn0"), false,
      [self = Handle(this)](MessageBoxButtonType pressed, bool notAgain) {
        // The page may have gone while the box was open, hence the handle.
        if (pressed != MessageBoxButtonType::Ok || !self) return;
        if (notAgain) BloodyFight().FormationNotWarnRecord = BloodyFight().selectedRaidId;
        self->GoFight();
      });
}

// Sweeps begin once this page has gone.
void BloodyFightFormationPage::GoFight() {
  if (!isSweep) return BloodyFight().CSBloodyFightBattleStart();
  if (BloodyFight().CheckCanSweep(BloodyFight().GetCurTollgateId(false)) != BloodyFightData::Ready) return;
  // Set only after the check has passed, and before the page begins to close.
  BloodyFight().EnterSkipFight = true;
  Run(CloseByAnim());
}

Routine BloodyFightFormationPage::CloseByAnim() {
  co_await UGUITweenAlpha::Begin(node, secondsOfFade, 0).Ended();
  Close();
}

void BloodyFightFormationPage::OnClickDetail() { CommonMethod::OpenExplainPage(ExplainType::BloodyFight); }
