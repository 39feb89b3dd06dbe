#pragma once
#include "base/Log.h"
#include "battle/BattleDisplay.h"
#include "framework/core/Singleton_Plano.h"

// The pieces on the boards of auto chess.
class EntityManager : public Singleton_Plano<EntityManager> {
 public:
  int GetChessStarNum(FightCampEnum, int /*fpId*/) const {
    NOT_BUILT("the pieces of auto chess");
    return 0;
  }
};
