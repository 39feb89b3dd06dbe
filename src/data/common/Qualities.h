#pragma once
#include <string_view>

namespace CommonMethod {
std::string_view GetFrameNameByItemQuality(int quality, bool circle = false);  // grey for an unknown quality
std::string_view GetCircleFrameNameByItemBase(int quality);
std::string_view GetChessHeroFrame(int rare);
}
