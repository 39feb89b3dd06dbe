/*
 * Drives the screen of the staged fight from the manager's callbacks. Init subscribes and resets
 * the counter and the bar, which each hit then moves. The boss's final blow hides the bar and,
 * after a delay, brings the result over a still picture. OnBattleOver takes back both
 * subscriptions, as the manager is a singleton and would go on holding them.
 */
#include "battle/simulation/SimulationBattlePanel.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/results/PopIn.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "engine/drawing/Display.h"
#include "engine/templates/Class.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"

static Class<SimulationBattlePanel> simulationBattlePanelEntry{"SimulationBattlePanel"};

void SimulationBattlePanel::Listen() {
  BattlePanel::Listen();
  ListenToCounters();
}

void SimulationBattlePanel::Init() {
  auto& show = SimulationBattleManager::Instance();
  show.OnSkillHit.Add({this, &SimulationBattlePanel::OnSkillHit});
  show.OnCastBossFinalSkill.Add({this, &SimulationBattlePanel::OnFinalSkillCast});
  bossHpPanel.SetActive(true);
  damageTxt = totalDamage = 0;
  hpBar->SetDamageValue(TableConfig::teamBossHpbarValue);
}

void SimulationBattlePanel::OnBattleOver() {
  auto& show = SimulationBattleManager::Instance();
  show.OnSkillHit.Remove({this, &SimulationBattlePanel::OnSkillHit});
  show.OnCastBossFinalSkill.Remove({this, &SimulationBattlePanel::OnFinalSkillCast});
  HideQiepingEffect();
}

// The level passed in is ignored; the one shown comes from the configuration.
void SimulationBattlePanel::ShowBossInfoPanel(int heroId, int) {
  bossInfoPanel->Show(heroId, TableConfig::teamBossLevel);
}

void SimulationBattlePanel::PlayQiepingEffect(int) {
  // The curtain stays for as long as this is held: until sweepDelay has passed or the battle is
  // over.
  curtain = LowerCurtain();
  CallLater(sweepDelay, {this, &SimulationBattlePanel::HideQiepingEffect});
}

void SimulationBattlePanel::HideQiepingEffect() { curtain = {}; }

void SimulationBattlePanel::OnSkillHit(int64_t damage) {
  // The counter stops at the fight's total: at 900 of 1000, a hit of 300 shows 1000. The bar gets
  // the hit uncut.
  damageTxt = totalDamage = std::min(totalDamage + damage, SimulationBattleManager::Instance().totalDamage);
  hpBar->OnDamage(damage);
  PopIn(damageTxt->node);
}

void SimulationBattlePanel::OnFinalSkillCast() {
  bossHpPanel.SetActive(false);
  CallLater(finalSkillCastTime, {this, &SimulationBattlePanel::ShowResult});
}

void SimulationBattlePanel::ShowResult() {
  ScreenShot();
  resultPanel->Show();
}

// It is taken when the next frame is drawn, and so costs nothing where none is.
void SimulationBattlePanel::ScreenShot() {
  const Handle<Camera> camera = BattleViewManager::battleCamera()->GetCurrentCamera();
  const Vec2 size = node.rect->Size();
  auto still = std::make_shared<Surface>();
  still->width = ToInt(size.x);
  still->height = ToInt(size.y);
  // The camera is captured as a handle and tested when the picture is drawn, since it may be gone
  // by then.
  still->paintLater = [camera](Surface& picture) {
    if (camera) picture.pixels = Photograph(*camera, picture.width, picture.height).pixels;
  };
  bg = std::move(still);
  bg.SetActive(true);
}
