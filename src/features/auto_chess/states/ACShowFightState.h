#pragma once
#include "engine/routines/Routine.h"
#include "features/auto_chess/fight/FightState.h"
#include "features/auto_chess/states/AutoChessModeState.h"
#include "framework/core/FsmStateBase.h"
#include "protocol/auto_chess.h"

class FightEntityCtr;
class ShipUnit;

// Shows a round's fight: the opponent sails in, the battle core plays the recording, the survivors stay, and the
// loser's ship is hit. Then the server is told, and its next phase leads back to the board. While it runs, the player
// may watch other boards: each shows its own fight from where it is.
class ACShowFightState : public FsmStateBase<AutoChessModeState> {
 public:
  using FsmStateBase::FsmStateBase;
  ~ACShowFightState() override;
  void Enter() override;
  void Update() override;
  void Leave() override;

  FightState CurState() const { return curState; }
  static void EndBattle();        // at once, whichever recording is played on the board
  static void CheckIsGameOver();  // once no fight is shown

 private:
  using Pieces = std::vector<msg::Ref<msg::AutoChessChessInfo>>;

  void ResetEnterState(int64_t watched);
  void CreateNewEnemy(const Pieces& pieces);
  void DelateCurEnemy();
  void EnemyLeave();

  // The show, step by step. Each part goes on to the next.
  Routine ShowArrival();
  Routine ShowBattle();
  Routine ShowResult();
  Routine ShowSceneResult();
  void EndShow();
  void ShowWhatIsLeft();  // of a fight that is over

  void OnSwitchPlayer(int64_t guid);
  void OnFightPassTimeOut();
  void OnFightBeginCountDown();
  void OnFightEndCountDown();

  FightState curState = FightState::None;
  CampState campState = CampState::AllNone;
  msg::SCAutoChessMatchRes oneMatchRes;     // of the player who is watched; both sides are there
  msg::SCAutoChessFightRes oneFightResult;  // likewise
  std::unique_ptr<ShipUnit> enemyShipUnit;
  FightEntityCtr* fightCtr = nullptr;  // none outside of the show
  Running show;
};
