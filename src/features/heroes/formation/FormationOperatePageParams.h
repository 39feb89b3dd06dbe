#pragma once
#include "data/formations/FormationData.h"

// What the middle of a formation page shows.
enum class CenterArrayType { None, Main, Sub };

struct FormationOperatePageParams {
  std::shared_ptr<FormationData> formationData{};
  CenterArrayType centerArrayType{};
};

struct RogueFormationParam {
  std::shared_ptr<FormationData> formationData{};
};
