/*
 * Creates a unit's bar on the first request and moves all bars late in each frame. Calls about a
 * unit go through GetHpBar; buff events go to the existing bars, each of which ignores buffs of
 * other units.
 */
#include "battle/panels/bars/BattleHpBarPanel.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "engine/templates/Class.h"

static Class<BattleHpBarPanel> hpBarPanelEntry{"BattleHpBarPanel"};

static BattleHeros UnitsWithBars() { return CurrentBattle() ? CurrentBattle()->GetAllBattleHeros() : BattleHeros(); }

BattleHpBar& BattleHpBarPanel::GetHpBar(BattleHero& hero) {
  const auto known = std::ranges::find_if(hpBars, [&](BattleHpBar* bar) { return bar->curObj.Get() == &hero; });
  if (known != hpBars.end()) return **known;
  BattleHpBar& bar = *hpBars.emplace_back(hpBarPrefab.Copy());
  bar.node.SetName(fmt::format("{}|{}", hero.uid, hero.camp == FightCampEnum::Right ? "Right" : "Left"));
  bar.node.rect->SetPivot({0.5f, 0});
  bar.Init(hero);
  bar.SetIsAlwaysShow(isAllShowOn);
  // Comes last because Init and a permanent setting both start a showing. A new bar stays away
  // until its caller or a later change shows it.
  bar.Hide();
  return bar;
}

void BattleHpBarPanel::DoSkillRefreshValue(BattleHero& hero, float duration) {
  OnHpChange(hero);
  // OnHpChange has already granted 1.5 seconds, so the duration counts only if it is longer.
  GetHpBar(hero).Show(duration);
}

void BattleHpBarPanel::RefreshValue() {
  for (BattleHero* hero : UnitsWithBars()) GetHpBar(*hero).OnHpChange(true);
}

void BattleHpBarPanel::OnBuffOn(BattleBuffBase* buff) {
  for (BattleHpBar* bar : hpBars) bar->OnBuffOn(buff);
}

void BattleHpBarPanel::OnBuffOff(BattleBuffBase* buff) {
  for (BattleHpBar* bar : hpBars) bar->OnBuffOff(buff);
}

void BattleHpBarPanel::ShowAllHpBarsSwitch(bool isOn) {
  // Set before the loop, so that bars made in it or afterwards start with the same setting.
  isAllShowOn = isOn;
  for (BattleHero* hero : UnitsWithBars()) GetHpBar(*hero).SetIsAlwaysShow(isOn);
}

void BattleHpBarPanel::HideAll() {
  for (BattleHpBar* bar : hpBars) bar->Hide();
}

void BattleHpBarPanel::Clear() {
  // The list is emptied first and holds no destroyed bars.
  for (BattleHpBar* bar : std::exchange(hpBars, {})) DestroyNow(&bar->node);
  _isShow = true;
}

void BattleHpBarPanel::OnLateFrame() {
  for (BattleHpBar* bar : hpBars) bar->Follow(_isShow);
}
