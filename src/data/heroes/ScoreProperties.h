/*
 * Lists the six properties that also exist as scores, each beside its score, with the one rate for
 * converting between them.
 */
#pragma once
#include "protocol/Enumerations.h"

// Some properties also come as scores, many of which make one.
struct ScoreProperty {
  // Both are HeroPropEnum values, so they name properties and hold no amounts.
  int property, score;
};
inline constexpr ScoreProperty scoreProperties[] = {{msg::HeroPropEnum::cri, msg::HeroPropEnum::criScore},
                                                    {msg::HeroPropEnum::anticri, msg::HeroPropEnum::anticriScore},
                                                    {msg::HeroPropEnum::dodge, msg::HeroPropEnum::dodgeScore},
                                                    {msg::HeroPropEnum::hit, msg::HeroPropEnum::hitScore},
                                                    {msg::HeroPropEnum::block, msg::HeroPropEnum::blockScore},
                                                    {msg::HeroPropEnum::antiblock, msg::HeroPropEnum::antiblockScore}};
// At this rate 824 points of criScore are worth 824 / 1648 = 0.5 of cri.
inline constexpr int scoreOfOne = 1648;
