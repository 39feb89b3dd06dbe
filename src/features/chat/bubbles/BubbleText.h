#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class RichText;

namespace BubbleText {
// As wide as its words, but only up to `widest`; then it breaks them.
void Show(RichText& label, std::string_view words, int emojiType = 0, float widest = 250);
std::string TimeOf(int64_t sendTime);
}
