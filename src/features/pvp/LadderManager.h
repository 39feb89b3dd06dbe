#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

class LadderManager : public LoginData {
 public:
  static LadderManager& Instance() { return Data<LadderManager>(); }

  bool isNewLadder = false;

  void Reset() override { isNewLadder = false; }
  bool IsExistenceMatchState() const {  // whether an opponent is being sought
    NOT_BUILT("ladder matches");
    return false;
  }
};
