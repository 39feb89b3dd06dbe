#pragma once
#include <map>

#include "protocol/gift.h"

namespace sample {
using GiftPacks = std::vector<msg::Ref<msg::ActivityGiftInfo>>;
constexpr int usualPacks = 0, favouredPacks = -1;

std::map<int, GiftPacks> AllGiftPacks();  // that are for sale today, by the group that they belong to
}
