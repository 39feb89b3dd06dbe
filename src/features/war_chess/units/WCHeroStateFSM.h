#pragma once
#include "features/war_chess/board/WarChessMapManager.h"
#include "framework/core/FsmControllerBase.h"

enum class WCHeroState { Idle, IdleShow, Move, Over, Death, Win, JumpFoward };

// How a piece is shown: standing, striking a pose while the team is arranged, walking, grey after its turn.
class WCHeroStateFSM : public FsmControllerBase<WCHeroState> {
 public:
  explicit WCHeroStateFSM(WCUnitHero& hero);
  void InitState() override;

  // The way of the player's piece, or of one that the server moves.
  void SetMovePath(AStarNodes nodes) { moveNodes = std::move(nodes); }
  void SetMovePath(std::vector<int> gridIds) { moveGridIds = std::move(gridIds); }

 private:
  void Stand();
  void Pose();
  void JumpIn();
  void BeginWalk();
  void EndWalk() { SendMoveEvent(false); }
  void SendMoveEvent(bool isMove) const;
  void TurnGrey();
  void TurnBack();
  void Die();
  void WaitForPose();
  void ReturnToIdle();

  WCUnitHero& unitHero;
  AStarNodes moveNodes;
  std::vector<int> moveGridIds;
  double untilTime = 0;  // when the state that passes by itself is over, unscaled
  float poseLength = 0;
};
