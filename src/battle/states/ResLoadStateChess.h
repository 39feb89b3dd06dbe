#pragma once
#include "base/maths/Vectors.h"
#include "battle/states/BattleState.h"
#include "engine/routines/Routine.h"

// Loads a fight on a chess board: no ground, no loading screen and no waiting for others.
class ResLoadStateChess : public BattleState, public IResLoadState {
 public:
  using BattleState::BattleState;
  void Leave() override { loading.Stop(); }

 protected:
  void TakeRoom(const msg::Ref<msg::FightRoom>& room);
  Routine LoadPanel();
  Routine LoadUnits(Vec3 centre);

  Running loading;
};
