#pragma once
#include <string_view>

namespace CommonMethod {
bool IsAudioCopyRightEnable(std::string_view audioName);  // false for a file that its owners bar
}
