/*
 * The signals with which idle sailing's data manager tells the open pages of a change; those
 * without arguments leave the listener to read the new values from the manager.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
struct KraPlaceQuickBotInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_SA_HANGUP_FORMATION_UPDATE{501420};
inline constexpr GameEvent<> ON_SA_HANGUP_MAINPAGE_UPDATE{501422};
inline constexpr GameEvent<> ON_SA_HANGUP_BEGINBATTLE{501423};
inline constexpr GameEvent<msg::Ref<msg::KraPlaceQuickBotInfo>> ON_SA_HANGUP_GETBOTINFO{501424};
inline constexpr GameEvent<std::vector<msg::Ref<msg::ItemBase>>, int> ON_SA_HANGUP_GETBOTREWARD{501425};
inline constexpr GameEvent<> ON_SA_HANGUP_STARTHANGUPANIM{501427};
inline constexpr GameEvent<int> ON_SA_HANGUP_SHIPUPDATE{501431};
inline constexpr GameEvent<int> ON_SA_HANGUP_HEROUPDATE{501432};
/* Carries the total from before the change; the listener compares it with the current one. */
inline constexpr GameEvent<int64_t> ON_SA_HANGUP_FIGHTPOWERUPDATE{501433};
}
