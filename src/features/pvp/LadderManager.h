#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

class LadderManager : public LoginData {
 public:
  static LadderManager& Instance() { return Data<LadderManager>(); }

  bool isNewLadder = false;

  void Reset() override { isNewLadder = false; }
  void ResetState() { NOT_BUILT("ladder matches"); }  // after a match's fight
  bool IsInPinnacleArea() const {
    NOT_BUILT("the areas of the ladder");
    return false;
  }
  void CancelMatchInProgress() { NOT_BUILT("MatchCancelRequest for the match of GetMatchInfo"); }
  bool IsExistenceMatchState() const {  // whether an opponent is being sought
    NOT_BUILT("ladder matches");
    return false;
  }
};
