/*
 * Declares the typed events by which the recruiting code tells its pages of changes; the template
 * arguments are what a listener receives. The item and pool types are only forward declared, so a
 * listener that reads their fields includes the protocol headers itself.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
struct RecruitInfo;
}

namespace CommonEvent {
inline constexpr GameEvent<std::vector<msg::Ref<msg::ItemBase>>, msg::Ref<msg::RecruitInfo>> RECRUIT_GET_RESULT{21501};
inline constexpr GameEvent<msg::Ref<msg::ItemBase>> RECRUIT_GET_HERO{21502};
/* RecruitPage triggers it on a shop reply and reads its counts anew when it hears it. */
inline constexpr GameEvent<> Refresh_Recruit_Item{21503};
inline constexpr GameEvent<msg::Ref<msg::ItemBase>, msg::Ref<msg::RecruitInfo>> RECRUIT_EXCHANGE_GET_RESULT{21506};
inline constexpr GameEvent<msg::Ref<msg::RecruitInfo>> RECRUIT_OPTIONAL_RESET{21507};
inline constexpr GameEvent<msg::Ref<msg::RecruitInfo>> RECRUIT_OPTIONAL_SELECT{21508};
inline constexpr GameEvent<msg::Ref<msg::RecruitInfo>> RRECRUIT_SUPERIOR_REWARD_RESULT{21509};
inline constexpr GameEvent<> VideoRecruit_SC_Refresh{502011};
inline constexpr GameEvent<> VideoRecruit_Video_Play{502012};
inline constexpr GameEvent<> VideoRecruit_SC_Change{502014};
inline constexpr GameEvent<> ON_OnGetURShowResult{502801};
}
