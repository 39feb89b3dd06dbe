/*
 * Registers the reward cell's class under its name.
 */
#include "features/tasks/pages/rewards/RewardIconCell.h"

static Class<RewardIconCell> rewardIconCellEntry{"RewardIconCell"};
