/*
 * Lets changes of health, skills and buffs through to the bars only while m_IsSinglePk is set. The
 * begin event of a duel sets it and prepares the fighters' bars; the end event of a duel's display
 * clears it. Init subscribes to both.
 */
#include "battle/panels/WCHudBattlePanel.h"

#include "battle/Events.h"
#include "battle/panels/bars/BattleHpBarPanel.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"

static Class<WCHudBattlePanel> warChessPanelEntry{"WCHudBattlePanel"};

void WCHudBattlePanel::Init() {
  listening.End();
  On(CommonEvent::ON_WC_SINGLE_PK_BEGIN, &WCHudBattlePanel::OnSinglePkBegin);
  On(CommonEvent::ON_WC_BATTLE_DISPLAY_END, &WCHudBattlePanel::OnBattleDisplayEnd);
  Reset();
}

void WCHudBattlePanel::ResultCamera() {
  if (m_IsSinglePk) hpBarPanel->Clear();
  ClearPassingThings();
}

void WCHudBattlePanel::OnBattleOver() {
  listening.End();
  ResultCamera();
  Reset();
}

void WCHudBattlePanel::SailorHpChange(BattleHero* unit) {
  if (m_IsSinglePk && unit) hpBarPanel->OnHpChange(*unit);
}

void WCHudBattlePanel::DoSkillRefreshHpBarPanel(BattleHero* hero, float duration) {
  if (m_IsSinglePk) BattlePanel::DoSkillRefreshHpBarPanel(hero, duration);
}

void WCHudBattlePanel::OnBuffOn(BattleBuffBase* buff) {
  if (m_IsSinglePk) BattlePanel::OnBuffOn(buff);
}

void WCHudBattlePanel::OnBuffOff(BattleBuffBase* buff) {
  if (m_IsSinglePk) BattlePanel::OnBuffOff(buff);
}

void WCHudBattlePanel::OnSinglePkBegin(const std::vector<BattleHero*>& heros) {
  m_IsSinglePk = true;
  for (BattleHero* hero : heros) {
    BattleHpBar& bar = hpBarPanel->GetHpBar(*hero);
    bar.SetIsAlwaysShow(true);
    // Forced, because changes outside a duel never reached this bar and shouldn't appear now as a
    // trail.
    bar.OnHpChange(true);
    bar.RefreshLevel();
  }
}

void WCHudBattlePanel::OnBattleDisplayEnd(bool isSinglePk) {
  if (!isSinglePk) return;
  m_IsSinglePk = false;
  // Keeps the bars: each hides at once if its time is up, or else when the rest has run out.
  hpBarPanel->ShowAllHpBarsSwitch(false);
}
