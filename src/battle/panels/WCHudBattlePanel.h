#pragma once
#include "battle/panels/BoardBattlePanel.h"

// Over the board of war chess, where only the two in a duel have bars.
class WCHudBattlePanel : public BoardBattlePanel {
 public:
  void Init() override;
  void ResultCamera() override;
  void OnBattleOver() override;

  void SailorHpChange(BattleHero* unit) override;
  void RefreshHpBarPanel() override {}
  void DoSkillRefreshHpBarPanel(BattleHero* hero, float duration) override;
  void OnBuffOn(BattleBuffBase* buff) override;
  void OnBuffOff(BattleBuffBase* buff) override;

  Scope& Lasting() { return listening; }

 private:
  void OnSinglePkBegin(const std::vector<BattleHero*>& heros);
  void OnBattleDisplayEnd(bool isSinglePk);

  bool m_IsSinglePk = false;
  Scope listening;
};
