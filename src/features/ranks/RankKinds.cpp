/*
 * Keeps the table of rankings and answers lookups by type. A ladder has a row for its running
 * season only; its last season is recognised through that row.
 */
#include "features/ranks/RankKinds.h"

#include "base/Find.h"

namespace {
using enum msg::RankType;

constexpr RankKind kinds[] = {
    {ACHIEVEMENT_RANK, "Achievement", "Achievement", "Achievement"},
    {NORMAL_ARENA, "Arena", "PrestigeTitle", "ChallengeNumber"},
    {INTEGRAL_NOLIMIT_NOW, "LadderUnlimited", "Integral", "MyPoints", true},
    {INTEGRAL_AMEND_NOW, "LadderCorrection", "Integral", "MyPoints", true},
    {LEVEL_RANK, "RankLevel", "RankLevel", "MyLevel"},
    {FIGHT_POWER_RANK, "RankPower", "RankPower", "MyPower"},
    {INTEGRAL_3V3_NOW, "Ladder_Three", "Integral", "MyPoints", true},
    {INTEGRAL_PRACTICE_NOW, "NewLadderPracticeBtn", "Integral", "MyPoints", true},
    {INTEGRAL_PINNACLE_NOW, "NewLadderPinnacleBtn", "Integral", "MyPoints", true},
};
}

const RankKind* RankKind::Find(int type) { return ::Find(kinds, &RankKind::type, type); }

// A last season's type must directly follow the running one's: if a ladder row had type 20, 21
// would be its last season, though Find(21) gives null.
bool RankKind::IsLastSeason(int type) {
  const auto* before = Find(type - 1);
  return before && before->isLadder;
}
