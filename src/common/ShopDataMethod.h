#pragma once
#include <string>

#include "base/Handle.h"

class Node;
namespace msg {
struct ItemBase;
}

// What pages that sell something show of a good and its price.
namespace ShopDataMethod {
constexpr std::string_view defaultSE = "Buy";
std::string GetGoodNameText(const msg::ItemBase* item);
std::string GetGoodDesText(int index, int itemBaseType);
std::string GetBuyAudio(int goodIndex);  // the sound of buying it

// Goods with rising prices have been bought `currentBuyTime` times before, others -1. A discount of 0.8 takes 80 %.
int64_t GetTotalCost(int goodIndex, int currentBuyTime, int64_t buyCount, int64_t basePrice, double discountRate);

// Missing gold is covered by money, missing bound diamonds by diamonds.
bool IsGoldEnough(int64_t goldCost);
bool CanConsumeItemUseGold(int64_t totalCost);
int64_t GetTotalHaveMoneyCanConsume(int coinType);
constexpr std::string_view GetGoldNotEnoughColor() { return "A50404FF"; }
std::string ConvertMoneyToDisplayText(int64_t money);  // "9999", "12K"

// A bubble which tells that money will be taken in place of gold. The page keeps it in `tip` and owns its parent.
bool CreateTipWhenNeeded(Handle<Node>& tip, int coinType, int64_t totalCost, float x, float y, Node& parent);
void ShowGoldExchangeTip(Handle<Node>& tip, Node& parent, float x, float y);
void HideGoldExchangeTip(const Handle<Node>& tip);
void UnloadBundle();
}
