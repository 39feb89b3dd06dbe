#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

// What a growth step costs, as icons that tell how much of it the player has. A press says where more is found.
namespace PriceIcons {
bool Show(Cell<CommonIcon>& icons, const ItemList& price);  // answers whether the player has all of it
bool IsCovered(const ItemList& price);
}
