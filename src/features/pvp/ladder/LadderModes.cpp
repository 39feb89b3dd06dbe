/*
 * Keeps one constant row per ladder type and finds it by that type.
 */
#include "features/pvp/ladder/LadderModes.h"

#include "base/Find.h"

using enum LadderType;
using enum msg::RankType;

// The order matters: whichever row stands first also serves the types that have no row, here SSR.
static constexpr LadderMode modes[] = {
    {SSR, INTEGRAL_NOLIMIT_NOW, 8, "LadderShop", ""},
    {SR, INTEGRAL_AMEND_NOW, 8, "LadderShop", "LadderCorrection_Tip"},
    {Triple, INTEGRAL_3V3_NOW, 8, "LadderShop", "Ladder3V3_Tip"},
    {PRACTICE, INTEGRAL_PRACTICE_NOW, 34, "NewLadderPinnacleShop", "NewLadderPinnacleIntegral"},
    {PINNACLE, INTEGRAL_PINNACLE_NOW, 34, "NewLadderPinnacleShop", "NewLadderPinnacleRank"},
};

const LadderMode& LadderMode::Of(LadderType type) {
  const auto* mode = Find(modes, &LadderMode::type, type);
  return mode ? *mode : modes[0];
}
