#pragma once
#include "data/ladder/LadderCompetitionFormationData.h"

// The pairing of the ladder's top war that is being looked at.
struct OnceLadderCompetitionModel {
  LadderCompetitionFormationData ladderCompetitionFormationData;

  static bool IsLadderCompetitionFormation(int type);
  static int GetFormationMaxNum(CCommonFormationType type);  // heroes in the formation of that bout
  static bool IsFormationMaximum(const FormationData& formation, CCommonFormationType type) {
    return formation.GetBattleHeroCount() >= GetFormationMaxNum(type);
  }
};
