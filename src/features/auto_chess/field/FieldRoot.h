#pragma once
#include <deque>

#include "base/Hearing.h"
#include "base/Scope.h"
#include "engine/routines/Routine.h"
#include "features/auto_chess/field/OpretionMsg.h"

class ACPlayerData;
class FieldRootRenderer;
class FightEntityCtr;

// The field of a running match: the board, who is on it, and what is still to happen there.
class FieldRoot : public Object, public Hearing {
 public:
  FieldRoot();
  ~FieldRoot() override;

  const std::unique_ptr<FightEntityCtr> fightCtr;

  void InitGameField();
  void GenerateFieldUnit();
  void GenerateTargetPlayerEntity(ACPlayerData& player);  // who is watched from now on
  void DestroyCurrentPlayerEntity();
  void ConnectRenderer(FieldRootRenderer* renderer);
  void DisconnectRenderer();
  void Release();

  void Tick();  // once in each frame
  void ClearMsgAction() { opretionActions.clear(); }
  Routine SwitchWatchingPlayer(int64_t playerId);   // run by the renderer
  void AutoUpgradeStarMsg(const GridUnit& toGrid);  // three of a kind that fight together grow a star

  Scope& Lasting() { return lasting; }

 private:
  void OnPushGameFieldMsg(const OpretionMsg& message) { opretionActions.push_back(message); }
  void OnChessUpdate(GridType area);
  void RunAction(const OpretionMsg& operation);
  void RunControlMsg(const ClickDownUnitMsg& message);
  void RunControlMsg(const ClickUpUnitMsg& message);
  static bool AskFor(const GridUnit& from, const GridUnit& to);
  static bool Tap(const GridUnit& grid);

  std::deque<OpretionMsg> opretionActions;
  Handle<FieldRootRenderer> gameModeFieldRenderer;
  Scope lasting;
};
