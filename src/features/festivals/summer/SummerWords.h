#pragma once
#include <string>
#include <string_view>

#include "base/Date.h"

// The first thing that a table lists as a picture and a count, in the words of a key. Empty where it lists none.
std::string SummerPrize(std::string_view key, std::string_view items);

std::string SummerTimeLeft(TimeSpan left);  // empty once it is over
