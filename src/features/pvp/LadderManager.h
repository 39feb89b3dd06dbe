#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

class LadderManager : public Singleton_Plano<LadderManager> {
 public:
  bool isNewLadder = false;

  bool IsExistenceMatchState() const {  // whether an opponent is being sought
    NOT_BUILT("ladder matches");
    return false;
  }
};
