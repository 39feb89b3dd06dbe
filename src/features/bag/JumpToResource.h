#pragma once
#include <string_view>

namespace msg {
struct ItemBase;
}

// Leads the player to where something can be got.
struct GetWayParam {
  enum ParamType { ITEM, COIN } type = ITEM;
  int id = 0;  // of a currency its ItemBaseType
};

namespace CommonMethod {
void JumpToResource(std::string_view command);  // "mallshop|17", as tables have it
void OpenItemGetWay(const GetWayParam& param);  // on classic servers only
void InternalOpenItemGetWay(const GetWayParam& param);
void CommonOpenItemGetWay(const msg::ItemBase& item);
}
