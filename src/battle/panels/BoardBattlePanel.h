#pragma once
#include "battle/panels/BattlePanel.h"

// A thin layer over a board, whose mode has pages of its own: bars and floating texts, but no names and no counters.
class BoardBattlePanel : public BattlePanel {
 public:
  void Reset() override {
    ClearPassingThings();
    ClearWinEffect();
  }
  void DeadCamera() override { ClearPassingThings(); }
  void Result() override { ResultCamera(); }
  void Hide() override { node.SetActive(false); }

  void PopupSkillName(const std::string&, bool) override {}
  void OnTotalDamageShow(FightCampEnum, int) override {}
  void ShowComboPanel(FightCampEnum) override {}
  void AddComboCount(int) override {}
  void SetComboCount(int) override {}
  void SetComboCountForce(int) override {}
  void HideComboPanel() override {}
};
