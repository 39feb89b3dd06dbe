#pragma once
#include <string>
#include <string_view>

namespace HexUtil {
std::string toHexString(std::string_view bytes);   // two lower-case digits a byte
std::string toByteArray(std::string_view digits);  // either case; a single last digit is left out; throws BadArgument
int RightMove(int value, int places);              // zeros come in from the left
}
