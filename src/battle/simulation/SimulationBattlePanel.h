/*
 * Declares a panel that is called from two sides. The battle calls the overrides, while the staged
 * fight reaches OnSkillHit and OnFinalSkillCast through callbacks that Init adds and OnBattleOver
 * removes.
 */
#pragma once
#include "base/Hold.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/bosses/BossInfoPanel.h"
#include "battle/simulation/HeadInvadelementPage.h"
#include "battle/simulation/SimulationBattleHpBar.h"

// Counts up the damage of the show. After the boss's last blow it freezes the picture and tells the result.
class SimulationBattlePanel : public BattlePanel {
 public:
  void Listen() override;
  void Init() override;
  void OnBattleOver() override;
  void Reset() override { HideBossInfoPanel(); }
  void DeadCamera() override { HideBossInfoPanel(); }
  void ResultCamera() override { HideBossInfoPanel(); }
  // Does nothing on purpose of the override: a call to Hide leaves the panel, and the result page
  // in it, standing.
  void Hide() override {}
  void ShowBossInfoPanel(int heroId, int level) override;
  void HideBossInfoPanel() override { bossInfoPanel->Hide(); }
  void PlayQiepingEffect(int type) override;

 private:
  void HideQiepingEffect();
  void OnSkillHit(int64_t damage);
  void OnFinalSkillCast();
  void ShowResult();
  void ScreenShot();

  Ui<RawImage> bg{this, "bg"};
  Ui<Node> bossHpPanel{this, "bossHpPanel"};
  Ui<Text> damageTxt{this, "damageTxt"};
  Ui<SimulationBattleHpBar> hpBar{this, "hpBar"};
  Ui<BossInfoPanel> bossInfoPanel{this, "bossInfoPanel"};
  Ui<HeadInvadelementPage> resultPanel{this, "resultPanel"};
  Setting<float> finalSkillCastTime{this, "finalSkillCastTime", 1.6f}, sweepDelay{this, "sweepDelay", 1.f};
  // The sum shown in damageTxt, held at or below the manager's total.
  int64_t totalDamage = 0;
  // Filled by PlayQiepingEffect; assigning an empty one ends the effect.
  Hold curtain;
};
