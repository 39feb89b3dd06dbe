#pragma once
#include "battle/replays/BattleReplayLayer.h"

// A long recording, which the server keeps and sends a few turns at a time.
class ActionStepBattleReplayLayer : public BattleReplayLayer {
 public:
  using BattleReplayLayer::BattleReplayLayer;
  void Initialize() override;
  bool IsReplay() const override { return false; }
  void CSNextActionReady() override;
  void CSFightSkipRequest() override;
};
