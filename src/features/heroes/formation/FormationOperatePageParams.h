#pragma once
#include "data/formations/FormationData.h"

// What the middle of a formation page shows.
enum class CenterArrayType { None, Main, Sub };

struct FormationOperatePageParams {
  std::shared_ptr<FormationData> formationData{};
  CenterArrayType centerArrayType{};
  int formationId = -1;  // of the player's own, else the one in use
  int arrayId = 0;       // which layout is looked at, if any
};

struct RogueFormationParam {
  std::shared_ptr<FormationData> formationData{};
};
