#pragma once
#include "engine/routines/Routine.h"
#include "features/mini_games/catch_puzzle/CatchActionFSM.h"
#include "features/mini_games/catch_puzzle/CatchMapManager.h"
#include "features/mini_games/catch_puzzle/CatchUnits.h"
#include "framework/core/Singleton_Plano.h"
#include "network/Talk.h"
#include "protocol/catch_action.h"

// One game of the catch puzzle: the player lays mines around a runaway that makes for the open water. The server judges
// each move; the client chooses where the runaway goes. It lives as long as its page is open.
class CatchActionManager : public Singleton_Plano<CatchActionManager> {
 public:
  enum GameState { GoesOn, Escaped, Caught };

  void Init();
  void UnInit();
  void Reset(bool isInit);  // to the start screen: at once, or behind clouds

  void SwitchState(CatchActionFSMType type);
  bool IsCanSetNavy() const { return IsIn(CatchActionFSMType::NAVY); }
  bool IsOver() const { return IsIn(CatchActionFSMType::END); }
  CatchUnitManager& Units() { return unitManager; }
  CatchMapManager& Map() { return mapManager; }

  static void OnEnterCatchAction() { Ask(msg::CSEnterCatchAction{}); }
  static void OnStartCatchAction() { Ask(msg::CSStartCatchAction{}); }
  static void OnSetNavy(const CatchGrid& grid);
  static Reply<msg::SCMoveQuillcap> OnMoveQuillcap(const CatchGrid& grid);
  static void OnBackAgain() { Ask(msg::CSBackAgain{}); }
  static void OnGetCatchReward(int id) { Ask(msg::CSGetCatchReward{.id = id}); }
  void OnGetRandPersent() const { Ask(msg::CSGetCatchActionPersent{.steps = steps}); }

  // For the states.
  void MoveRunaway() { Play(TurnOfRunaway()); }
  void ShowEnd() { Play(End()); }

  // How the page shows the board and what stands on it.
  std::function<CatchUIGrid&()> gridPref;
  std::function<CatchUnitUIAI&(Node& parent)> aiPref;
  std::function<CatchUnitUINavy&(Node& parent)> nevyPref;

  int steps = 0, percent = 0;
  int gameState = GoesOn;
  int backAgainTimes = 0;  // steps taken back in this game
  msg::Ref<msg::CatchActionGameOverShowInfo> gameOverInfo;

 private:
  using Cells = std::vector<msg::Ref<msg::CatchActionCell>>;
  void Register();
  bool IsIn(CatchActionFSMType type) const;

  void OnStarted(const msg::SCStartCatchAction& reply);
  void OnNavySet(const msg::SCSetNavy& reply);
  void OnMoved(const msg::SCMoveQuillcap& reply);
  void OnBack(const msg::SCBackAgain& reply);
  void OnPercent(const msg::SCGetCatchActionPersent& reply) { percent = reply.persent; }

  static msg::CatchActionCell GetCatchActionCell(const CatchGrid& grid, CatchActionUnitType type);
  void RefreshGrid(const msg::CatchActionCell& cell) const;
  void RefreshGrids(const Cells& cells) const;

  void Play(Routine routine);
  Routine DealyRefreshGrids(Cells cells, int turn);
  Routine TurnOfRunaway();
  Routine TurnOfPlayer();
  Routine End();
  Routine DealyEnter(float time);

  bool isInited = false;
  CatchMapManager mapManager;
  CatchUnitManager unitManager;
  std::optional<CatchActionFSM> Fsm;
  Running running;  // what happens by itself between two moves
};
