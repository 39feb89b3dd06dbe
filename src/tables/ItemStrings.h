#pragma once
#include <string_view>
#include <vector>

#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
}

using ItemList = std::vector<msg::Ref<msg::ItemBase>>;

// Items as tables and settings write them: type, id and count, "1001,20010,5;4,0,1000".
namespace CommonMethod {
// Entries of another length are left out. A wrong number fails the whole text: it is logged, and the list is empty.
ItemList ParseItemBase(std::string_view text);
inline ItemList StringToItemBase(std::string_view text) { return ParseItemBase(text); }

// One item alone; all zero where the text is none.
msg::ItemBase ParseItemBaseOne(std::string_view text);

std::string ItemBaseToString(const ItemList& items);

std::vector<int> DictConfigValueToArrayInt(std::string_view text);  // "3,,5"; what is no number counts as 0
}
