#include "data/common/Qualities.h"

namespace {
struct Frames {
  std::string_view square, circle;
};
constexpr Frames itemFrames[] = {
    // by quality, from 1
    {"UI_kuang_hui", "yunying_di_hui"}, {"UI_kuang_lv", "yunying_di_lv"},       {"UI_kuang_lan", "yunying_di_lan"},
    {"UI_kuang_zi", "yunying_di_zi"},   {"UI_kuang_huang", "yunying_di_cheng"}, {"UI_kuang_red", "yunying_di_hong"},
};

const Frames& FramesOf(int quality) {
  return itemFrames[quality >= 1 && quality <= static_cast<int>(std::size(itemFrames)) ? quality - 1 : 0];
}
}

std::string_view CommonMethod::GetFrameNameByItemQuality(int quality, bool circle) {
  return circle ? FramesOf(quality).circle : FramesOf(quality).square;
}

std::string_view CommonMethod::GetCircleFrameNameByItemBase(int quality) { return FramesOf(quality).circle; }
std::string_view CommonMethod::GetChessHeroFrame(int rare) { return FramesOf(rare).square; }
