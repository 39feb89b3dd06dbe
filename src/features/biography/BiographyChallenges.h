#pragma once
#include "protocol/Enumerations.h"

namespace msg {
struct SCSaillogFastFight;
}

// The fights that a day allows in all biographies together (`Role().surplusTimes`). Pages hear of each change.
namespace BiographyChallenges {
inline constexpr int timesType = msg::TimesType::RAID_SAIL_LOG_TIMES;

void SetLeft(int count);
void Add(int count);  // by items that the player has used
void ShowSweep(const msg::SCSaillogFastFight& reply);
}
