#pragma once
#include <string>
#include <string_view>

namespace msg {
struct ItemBase;
}

// What pages show of a currency, by its ItemBaseType. What the tables lack is logged, and empty.
namespace CommonMethod {
std::string GetCoinName(int type);
std::string GetCoinStrByType(int type);      // the same, without a complaint about a row that has no name
std::string GetCoinStrDescByType(int type);  // its description
std::string GetCurrencyNameByType(int type);
std::string_view GetCoinIcon(int type);
std::string_view GetCoinUIIcon(int type,
                               int itemId = 0);  // for currency bars; of an item that serves as money, its own

std::string_view GetRedPacketCoinIcon(int type);
std::string_view GetRedPacketCoinDeitalBg(int type);
std::string_view GetRedPacketCoinBg(int type);
std::string_view GetRedPacketCoinTitle(int type);

std::string GetMoneyIconSprite(int id, int type);                     // "<sprite=2>", for use within a text
std::string_view GetItemIconName(int itemBaseType, int recruitType);  // what a recruit costs

std::string ParseCoinNumber(int64_t number);             // from 10,000 on as thousands
std::string GetNumberStyle(int64_t have, int64_t need);  // "5/10", the first part reddish while it is not enough
}
