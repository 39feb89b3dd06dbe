/*
 * Identifies the events by which the challenge modes announce new data, each a constant with a
 * numeric id and the argument types that its listeners receive. A trigger has to pass arguments of
 * those types. Events without arguments only say that something changed, so a listener reads the
 * new values from the data holder.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct CrawlTowerTaskItem;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_BF_DATA_CHANGE{250401};
inline constexpr GameEvent<> ON_BF_FORMATION_CHANGE{250402};
inline constexpr GameEvent<> ON_BF_REVIVE_DATA_CHANGE{250403};
inline constexpr GameEvent<int> ON_BF_SELECT_HERO_CHANGE{250404};
inline constexpr GameEvent<int> ON_BF_SELECT_TOLLGATE_CHANGE{250405};
inline constexpr GameEvent<> ON_BF_REWARDS_INFO_CHANGE{250406};
inline constexpr GameEvent<> SECRET_RESE_GROUP_INFO{501701};
/* SecretPlaceFight passes rank percentages here, not scores: the previous one first, then the new
   one. */
inline constexpr GameEvent<int, int> SECRET_SCORE_CHANGE{501703};
inline constexpr GameEvent<> SECRET_STATE_CHANGE{501705};
inline constexpr GameEvent<> ON_EXPLORE_INFO_RECIVE{501803};
inline constexpr GameEvent<bool> ON_CrawlTower_RefreshredDot{502211};
inline constexpr GameEvent<std::vector<msg::Ref<msg::CrawlTowerTaskItem>>> CrawlTower_RefreshWeekTaskList{502213};
inline constexpr GameEvent<> Blood_ChangeChapter{502221};
inline constexpr GameEvent<> Blood_SCOpen{502222};
inline constexpr GameEvent<int> BloodFormation_ClickWillFightList{502223};
inline constexpr GameEvent<> BloodFormation_ClickOurAllHeroList{502224};
inline constexpr GameEvent<> BloodFight_SC{502225};
inline constexpr GameEvent<> Blood_CloseAuto{502227};
inline constexpr GameEvent<bool> Blood_SetListviewActive{502228};
inline constexpr GameEvent<> Blood_OneKeyFight_SC{502229};
inline constexpr GameEvent<std::vector<int>> ON_CONDITION_INFO_REFRESH{5018014};
}
