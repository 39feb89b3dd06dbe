#pragma once
#include "base/Callback.h"

namespace msg {
struct ActivityGiftInfo;
}

// What all places that sell gift packs do alike.
namespace GiftPurchase {
bool IsSoldOut(const msg::ActivityGiftInfo& gift);    // to this player, or on the whole server
bool CheckLimits(const msg::ActivityGiftInfo& gift);  // the same the other way round, and says which limit is reached
std::string_view LimitText(const msg::ActivityGiftInfo& gift,
                           std::string_view forLife = "shop_limit_lifetime");  // its key
std::string_view CurrencyIcon(int costType);

// Asks for the money first where it is diamonds.
void Buy(const msg::ActivityGiftInfo& gift, Callback<void()> afterOpenDiamondShop = {});
void PayWithDiamonds(const msg::ActivityGiftInfo& gift, Callback<void()> afterOpenDiamondShop = {});
void Send(const msg::ActivityGiftInfo& gift);
}
