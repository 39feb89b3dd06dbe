/*
 * Names the events of the recharge pages, each pairing a number with the types it carries.
 */
#pragma once
#include "features/recharge/discounts/DiscountTicketItem.h"
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct ActivityGiftInfo;
struct ItemBase;
}

namespace CommonEvent {
inline constexpr GameEvent<> On_RefreshRechargePage{8026};
inline constexpr GameEvent<std::string, bool> On_IAPPurchaseStateChanged{8051};
inline constexpr GameEvent<std::string> ON_RED_POINT_CHANGE{8052};
/* The same event under a second name: a listener to either hears what is triggered through the
   other. */
inline constexpr auto On_IAPPurchaseSuccess = ON_RED_POINT_CHANGE;
inline constexpr GameEvent<DiscountTicketItem::DiscountType, msg::Ref<msg::ItemBase>, float> On_Select_DiscountTicket{
    8056};
inline constexpr GameEvent<> On_Update_DiscountTicket{8057};
inline constexpr GameEvent<msg::Ref<msg::ActivityGiftInfo>> On_CheckDiscountTicket{8058};
}
