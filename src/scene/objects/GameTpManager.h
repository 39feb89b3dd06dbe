#pragma once
#include "engine/routines/Routine.h"
#include "scene/objects/CharacterObj.h"
#include "scene/objects/GameObjManager.h"

struct AutoPathTarget;
struct TableSceneTransformPoint;

struct TransferPointParam : GameObjParamOf<SceneObjectType::Trans> {
  int transferId = 0;
};

// Takes the player who steps on it to another place.
class TransferPoint : public CharacterObj {
 public:
  using Param = TransferPointParam;
  void Init(const TransferPointParam& param);
  int TableId() const override { return transferId; }

  int transferId = 0;
  const TableSceneTransformPoint* row = nullptr;
  bool isBusy = false;  // the server has been asked, and has not answered

  bool Contains(const GameObj& object) const;
  void OnPlayerEnter();
  void Use();

 private:
  void Update(float seconds) override;
  void OnSteppedOn();
  bool IsGoalOf(const AutoPathTarget* target) const;
  std::string Obstacle() const;  // why the player may not pass; empty if they may
  Routine Pass(bool asksFirst);

  std::optional<bool> wasHostInside;  // one who arrives on it has not stepped on it
  bool isPassing = false;
};

class GameTpManager : public GameObjManagerOf<GameTpManager, TransferPoint> {
 public:
  TransferPoint* FindByTransferId(int transferId) const { return FirstByTableId(transferId); }
};
