#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

enum class LadderType { None, SSR, SR, Triple, PRACTICE, PINNACLE };

class LadderManager : public LoginData {
 public:
  static LadderManager& Instance() { return Data<LadderManager>(); }

  bool isNewLadder = false;
  LadderType AreaType = LadderType::None;  // the ladder that was shown last

  void Reset() override {
    isNewLadder = false;
    AreaType = LadderType::None;
  }
  void ResetState() { NOT_BUILT("ladder matches"); }  // after a match's fight
  bool IsInPinnacleArea() const { return AreaType == LadderType::PINNACLE; }
  void CancelMatchInProgress() { NOT_BUILT("MatchCancelRequest for the match of GetMatchInfo"); }
  bool IsExistenceMatchState() const {  // whether an opponent is being sought
    NOT_BUILT("ladder matches");
    return false;
  }
};
