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
};
