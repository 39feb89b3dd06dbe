#pragma once
#include "base/Callback.h"
#include "engine/routines/Routine.h"

// Offers to buy what a draw is short of, for so many diamonds, and goes on with the draw once it has been bought.
Routine BuyMissing(std::string question, int64_t price, int goodIndex, int count, Callback<void()> draw = {});

// The purchase alone. Of a refusal the server tells.
Routine BuyAndGoOn(int goodIndex, int count, Callback<void()> goOn);
