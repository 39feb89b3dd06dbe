#include "features/pvp/OnceLadderCompetitionModel.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "tables/TableConfig.h"

static constexpr int firstBout = static_cast<int>(CCommonFormationType::LADDER_COMPETITION_FIGHT1);
static constexpr int lastBout = static_cast<int>(CCommonFormationType::LADDER_COMPETITION_FIGHT3);

bool OnceLadderCompetitionModel::IsLadderCompetitionFormation(int type) { return type >= firstBout && type <= lastBout; }

int OnceLadderCompetitionModel::GetFormationMaxNum(CCommonFormationType type) {
  const auto numbers = Numbers(TableConfig::ladderCompetitionFormationNum);
  const auto* number = At(numbers, static_cast<int>(type) - firstBout);
  return number ? *number : 5;
}
