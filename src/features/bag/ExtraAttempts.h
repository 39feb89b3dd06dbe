#pragma once
#include <string>

#include "base/Callback.h"

// What is missing for a recruit or for another attempt at a mode, to buy or to take from the bag. `timesType` is a
// TimesType; `used` hears how many attempts were added.
namespace CommonMethod {
// True where it offers to buy the rest: `recruit` goes on once it has been bought.
bool CheckItemEnough(int itemId, int costNum, int price, int goodId, Callback<void()> recruit);

void BuyChallengeCount(const std::string& goodIndex, Callback<void(int)> used, int timesType);
bool CheckCopyAddCount(int timesType, Callback<void(int)> used);  // whether the bag holds what adds one
bool UseItemToExchangeChallengeTimes(int timesType, int surplusFightTimes, Callback<void(int)> used);
}
