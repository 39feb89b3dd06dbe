/*
 * Gives every battle display its common behaviour: it subscribes to the battle's events and passes
 * each on to the child panel that draws it. Combo, damage, popup and buff calls end in those child
 * panels, so little state is held here beyond the scope of the subscriptions. Subclasses override
 * the virtual handlers and usually call back into these versions.
 */
#include "battle/panels/BattlePanel.h"

#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleBuffBase.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/bars/BattleHpBarPanel.h"
#include "battle/panels/counters/BattleComboPanel.h"
#include "battle/panels/counters/BattleTotalDamagePanel.h"
#include "battle/panels/overlays/BattleSkillNamePanel.h"
#include "battle/panels/popups/BattlePopupTextPanel.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "battle/units/BattleHero.h"
#include "common/Sounds.h"
#include "framework/events/EventManager.h"
#include "render/effects/OneShotObject.h"

BattlePanel::BattlePanel() = default;
BattlePanel::~BattlePanel() = default;

// Can be null when no battle is running, so check the result before using it.
BattleViewCtrl* BattlePanel::viewCtrl() { return CurrentBattle(); }

// Handlers that are virtual reach the subclass's override through the member pointer, so a
// subclass must not subscribe to the same event again.
void BattlePanel::Listen() {
  using namespace CommonEvent;
  // Ending the scope first drops the subscriptions of an earlier call; otherwise one event would
  // run its handler twice.
  battle.End();
  On(ON_HERO_ACTION_END, &BattlePanel::SailorSubActionEnd);
  On(ON_HERO_HP_CHANGE, &BattlePanel::SailorHpChange);
  On(ON_HERO_SHIELD_TEXT_SHOW, &BattlePanel::SailorSheildBuff);
  On(ON_FIGHT_POPUP_TEXT_SHOW, &BattlePanel::ShowPopupText);
  On(ON_RELEASE_MISS, &BattlePanel::SailorMiss);
  On(ON_BUFF_ON, &BattlePanel::OnBuffOn);
  On(ON_BUFF_OFF, &BattlePanel::OnBuffOff);
  On(ON_SHOW_ROUND_START, &BattlePanel::PlayBattleStartEffect);
  On(ON_SHOW_QIEPING_EFFECT, &BattlePanel::PlayQiepingEffect);
  On(ON_FIGHT_ACCELERATE_ON, &BattlePanel::ShowNetExceptionPanel);
}

void BattlePanel::ListenToCounters() {
  On(CommonEvent::ON_COMBO_UPDATE, &BattlePanel::ComboUpdate);
  On(CommonEvent::ON_COMBO_FORCE_UPDATE, &BattlePanel::ForceComboUpdate);
  On(CommonEvent::ON_TOTAL_DAMAGE_SHOW, &BattlePanel::ShowTotalDamage);
}

// The screen is cleared by the subclass's ResultCamera before the guide, if there is one, hears of
// the end.
void BattlePanel::Result() {
  ResultCamera();
  if (BattleGuideCtrl* guide = BattleViewManager::Instance().guideCtrl) guide->BattleEnd();
}

void BattlePanel::ClearPassingThings() {
  skillNamePanel->Hide();
  comboPanel->SetComboCountForce(0);
  comboPanel->Hide();
  popupTextPanel->Clear();
  HideTotalDamage();
  HideNetExceptionPanel();
}

// The on-off flag travels as the popup's value, and the shield's amount as its args.
void BattlePanel::SailorSheildBuff(BattleHero* target, int isOn, int value) {
  popupTextPanel->PopupText({.value = isOn,
                             .t = PopupTextType::SHIELD,
                             .args = value,
                             .mounter = target,
                             .curve = PopupTextCurveType::SpecialCurve});
}

void BattlePanel::SailorMiss(BattleHero* unit) {
  popupTextPanel->PopupText({.t = PopupTextType::MISS, .mounter = unit});
}

void BattlePanel::ShowPopupText(const PopupTextArgs& args) { popupTextPanel->PopupText(args); }
void BattlePanel::OnBuffOn(BattleBuffBase* buff) { hpBarPanel->OnBuffOn(buff); }
void BattlePanel::OnBuffOff(BattleBuffBase* buff) { hpBarPanel->OnBuffOff(buff); }
void BattlePanel::RefreshHpBarPanel() { hpBarPanel->RefreshValue(); }

void BattlePanel::DoSkillRefreshHpBarPanel(BattleHero* hero, float duration) {
  if (hero) hpBarPanel->DoSkillRefreshValue(*hero, duration);
}

// The side is set before the count. A count of 0 shows the panel on that side and then hides it
// again in SetComboCount.
void BattlePanel::ComboUpdate(FightCampEnum camp, int comboValue) {
  ShowComboPanel(camp);
  SetComboCount(comboValue);
}

// Throws before touching the panel, so a camp that is neither left nor right leaves the display as
// it was.
void BattlePanel::ShowComboPanel(FightCampEnum camp) {
  if (camp != FightCampEnum::Left && camp != FightCampEnum::Right) {
    throw std::invalid_argument(fmt::format("Unrecognized FightCampEnum: {}", std::to_underlying(camp)));
  }
  comboPanel->SetItemPosition(camp);
  comboPanel->Show();
}

void BattlePanel::AddComboCount(int count) {
  comboPanel->Show();
  comboPanel->AddComboCount(count);
}

// Counts below 1 reset the panel to 0 and hide it, so a negative count is never drawn.
void BattlePanel::SetComboCount(int count) {
  if (count < 1) return HideComboPanel();
  comboPanel->Show();
  comboPanel->SetComboCount(count);
}

// Skips the check for counts below 1, and neither shows nor hides the panel.
void BattlePanel::SetComboCountForce(int count) { comboPanel->SetComboCountForce(count); }

void BattlePanel::HideComboPanel() {
  comboPanel->SetComboCount(0);
  comboPanel->Hide();
}

void BattlePanel::ShowTotalDamage(FightCampEnum camp, int totalDamage) { totalDamagePanel->Show(camp, totalDamage); }
void BattlePanel::HideTotalDamage() { totalDamagePanel->Hide(); }

void BattlePanel::PlayBattleStartEffect() { CommonMethod::PlayUIAudio("BattleBegin"); }

void BattlePanel::PlayWinEffect() {
  winEffect->Fire();
  CommonMethod::PlayUIAudio("Win");
}

void BattlePanel::ClearWinEffect() { winEffect->Clear(); }

// The tip takes itself down after one second; nothing else has to close it.
void BattlePanel::ShowNetExceptionPanel() {
  netExceptionTip.SetActive(true);
  CallLater(1, {this, &BattlePanel::HideNetExceptionPanel});
}

void BattlePanel::HideNetExceptionPanel() { netExceptionTip.SetActive(false); }
