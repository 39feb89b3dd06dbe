/*
 * Joins entrance, rounds and result into one rig and hands them to the base class through States.
 * ShowResult gives resultLogic the winner before it switches to that state, whose Play reads it.
 * During the rounds, GetCurrentCamera answers with a close-up's special camera while that one
 * films.
 */
#pragma once
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/rigs/BattleCameraEntrance.h"
#include "battle/cameras/rigs/BattleCameraResult.h"
#include "battle/cameras/rounding/BattleCameraRunning.h"

// The usual rig: it flies in, follows whoever acts, and ends on the winner.
class BattleCamera : public BattleCameraBase {
 public:
  Needs<BattleCameraEntrance> entranceLogic{this};
  Needs<BattleCameraRunning> runningLogic{this};
  Needs<BattleCameraResult> resultLogic{this};

  Camera* GetCurrentCamera() const override;
  Node* BattleCenterTransform() const override { return battleCenterTransform; }
  void Init(Node* centerTrans) override;
  void Reset() override;
  void ShowResult(FightCampEnum winCamp, Node& lastUnit, float height);

 private:
  AllStates States() const override { return {entranceLogic, runningLogic, resultLogic}; }

  Handle<Node> battleCenterTransform;
};
