#pragma once
#include "base/Log.h"
#include "data/formations/FormationData.h"
#include "data/LoginDataOf.h"

enum class LadderType { None, SSR, SR, Triple, PRACTICE, PINNACLE };

struct LadderState {
  bool isNewLadder = false;
  LadderType AreaType = LadderType::None;                            // the ladder that was shown last
  std::map<int, std::shared_ptr<FormationData>> FormationDataDict;  // by their CommonFormationType
};

class LadderManager : public LoginDataOf<LadderState> {
 public:
  static LadderManager& Instance() { return Data<LadderManager>(); }

  void ResetState() { NOT_BUILT("ladder matches"); }  // after a match's fight
  bool IsInPinnacleArea() const { return AreaType == LadderType::PINNACLE; }
  void CancelMatchInProgress() { NOT_BUILT("MatchCancelRequest for the match of GetMatchInfo"); }
  bool IsExistenceMatchState() const {  // whether an opponent is being sought
    NOT_BUILT("ladder matches");
    return false;
  }

  // The practice ladder and the pinnacle ladder have a formation each.
  static void SendGetCommonFormation();
  void SetNewLadderFormationData(const msg::CommonFormationData& data);
  std::shared_ptr<FormationData> CurFormationData() const;  // none in the other ladders
  int GetCommonFormationType() const;
  void SendSetCommonFormation(const FormationData& formation) const;
};
