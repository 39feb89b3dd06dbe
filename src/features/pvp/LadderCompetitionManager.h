#pragma once
#include "base/Log.h"
#include "data/LoginDataOf.h"
#include "features/pvp/OnceLadderCompetitionModel.h"

struct LadderCompetitionState {
  OnceLadderCompetitionModel onceLadderCompetitionModel;
};

// The season of the ladder's best.
class LadderCompetitionManager : public LoginDataOf<LadderCompetitionState> {
 public:
  static LadderCompetitionManager& Instance() { return Data<LadderCompetitionManager>(); }

  void Listen() override;
  static bool IsInSeasonTime() {
    NOT_BUILT("the times of the ladder's top war");
    return false;
  }

  // The three formations of a competitor, one for each bout. Their replies raise ON_LADDER_COMPETITION_FORMATION, and
  // ON_LADDER_COMPETITION_FORMATION_UPDATE with the ids of the heroes who have joined.
  static void SendGetCommonFormation();
  static void SendSetCommonFormation(CCommonFormationType type, const FormationData& formation);

 private:
  void SCGetCommonFormation(const msg::SCGetCommonFormation& reply);
  void SCSetCommonFormation(const msg::SCSetCommonFormation& reply);
};
