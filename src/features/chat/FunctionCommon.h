#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace FunctionCommon {
std::string FormatAutoLine(std::string_view text, int perLineNum);  // broken after so many characters; below 1: never
bool IsDifferentDay(int64_t time1, int64_t time2);                  // by the server's calendar
}
