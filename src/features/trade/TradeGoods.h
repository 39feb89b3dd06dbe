#pragma once
#include <string>

#include "protocol/bag.h"

class CommonIcon;

// How things that players sell to each other are described: items, equipment and ships.
namespace trade_goods {
std::string NameOf(int itemId, int itemType);
std::string DescriptionOf(int itemId, int itemType);
int LevelOf(int itemId, int itemType);  // from which on they can be used; 0: from the start

// No two pieces of equipment are alike: a click on one opens the card of this very piece.
void ShowIn(CommonIcon& icon, const msg::Ref<msg::Item>& item, int itemType, int64_t count);
}
