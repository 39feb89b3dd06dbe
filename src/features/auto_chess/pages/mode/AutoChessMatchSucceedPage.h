#pragma once
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/QXPage.h"

struct AutoChessMatchSucceedPageParam {
  int countDownSeconds = 0;  // until the match begins
};

// Opponents were found: the last seconds before the match. Opened as "ChessMatchSuccessPage".
class AutoChessMatchSucceedPage : public QXPage {
 public:
  using Parameter = AutoChessMatchSucceedPageParam;
  static Parameter Sample() { return {.countDownSeconds = 5}; }
  static constexpr auto Intended = "close";  // the match begins by itself

  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnFrame() override;

 private:
  Ui<Node> particleRoot{this, "particleRoot"};
  Ui<Text> countdownText{this, "countdownText"};
  UIEffectManager::Effect matchSuccedParticle;
  float deltaTime = 0;
  int curCounter = 3;
};
