#pragma once
#include "engine/routines/Routine.h"

// Offers to buy what a draw is short of. `price` is in diamonds; the goods' reply lets the draw go on.
Routine BuyMissing(std::string question, int64_t price, int goodIndex, int count);
