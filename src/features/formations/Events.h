/*
 * Names the events by which formation pages and their parts tell each other of changes. Each
 * constant ties a numeric id to the type of its payload, so sender and listener agree on both at
 * compile time. Apart from the two aliases the ids are distinct and stand in ascending order,
 * which makes a clash easy to spot when one is added.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "ui/pages/AwakeEvent.h"

/* Declarations are enough to name a shared_ptr payload; whoever reads the hero or formation
   includes its full header. */
class FormationData;
class HeroData;

namespace CommonEvent {
inline constexpr GameEvent<int> On_Formation_Hero_Select{8015};
inline constexpr GameEvent<int> On_SCFormationSetIndex{8031};
inline constexpr GameEvent<int> On_SCFormationOpenIndex{8032};
inline constexpr GameEvent<std::vector<int>> On_SCOpenArray{8033};
inline constexpr AwakeEvent<std::shared_ptr<FormationData>> On_SubFormationSwitchHeroFinish{8040};
inline constexpr GameEvent<> On_Formation_Array_Upgrade{8041};
inline constexpr AwakeEvent<int> On_SubFormationSwitchHero{8042};
inline constexpr GameEvent<std::shared_ptr<FormationData>> ON_NEW_LADDER_FORMATION_CHANGE{20015};
inline constexpr GameEvent<std::shared_ptr<HeroData>> On_Sport_Arena_Change{250209};
inline constexpr GameEvent<std::shared_ptr<FormationData>> NORMAL_ON_FORMATION_CHANGE{250525};
inline constexpr GameEvent<std::shared_ptr<HeroData>> ON_Train_Hero_Select{252010};
inline constexpr GameEvent<std::shared_ptr<FormationData>> ON_SA_HANGUP_SELECT_HERO{501421};
inline constexpr GameEvent<std::shared_ptr<FormationData>> SECRET_FORMATION_UPDATE{501702};
inline constexpr GameEvent<std::shared_ptr<FormationData>> ON_NEW_EXPLORE_FORMATION_CHANGE{501801};
inline constexpr GameEvent<std::shared_ptr<FormationData>> ON_EXPLORE_SUB_FORMATION_SWITCH_HERO_FINISH{501802};
inline constexpr GameEvent<std::shared_ptr<FormationData>> ON_RECIEVE_TRADESHIPINFO{502000};
/* A second name for the same id, 502000, so the id cannot tell which name was used. */
inline constexpr auto On_FormationSwitchHeroFinish = ON_RECIEVE_TRADESHIPINFO;
inline constexpr GameEvent<std::shared_ptr<FormationData>> On_CrawlTower_Formation_Change{502212};
inline constexpr GameEvent<std::shared_ptr<FormationData>> On_TrialStageFormationSwitchHeroFinish{502452};
inline constexpr GameEvent<std::shared_ptr<FormationData>> ON_Lawless_Land_FORMATION_CHANGE{507101};
inline constexpr GameEvent<std::shared_ptr<FormationData>> PRESET_REPLACE_HERO{507251};
inline constexpr GameEvent<std::shared_ptr<FormationData>> LADDERCOMBAT_REPLACE_HERO{507403};
/* Shares id 507403 and therefore also carries a formation, whatever the name suggests. */
inline constexpr auto SeaExplore_ChangeBuff = LADDERCOMBAT_REPLACE_HERO;
}
