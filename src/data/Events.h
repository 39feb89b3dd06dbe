#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

enum class AutoMatchFlag;
class PlayerCoinData;
class PlayerData;
class SkillOnData;
struct BagCell;
namespace msg {
struct CatchActionRankItem;
struct RankInfo;
struct SCGetRankData;
struct UnionControlCenterSkill;
}

namespace CommonEvent {
inline constexpr GameEvent<PlayerCoinData*> ON_CoinDataChange{8};
inline constexpr GameEvent<> ON_FORMATION_UPDATE_SOLT{10};
inline constexpr GameEvent<int64_t> ON_FightPowerChanged{12};
inline constexpr GameEvent<> ON_PlayerLevelUp{13};
inline constexpr GameEvent<PlayerData*> ChangeExperienceData{15};
inline constexpr GameEvent<> OnSyncHeroBaseProp{18};
inline constexpr GameEvent<> ON_PLAYER_VIP_LEVEL_UP{23};
inline constexpr GameEvent<> ON_ReadLocalSettingDone{520};
inline constexpr GameEvent<> UF_Icon_Entrance_Show{1519};
inline constexpr GameEvent<int, std::vector<int>, std::vector<int>> On_FormationReplaceHero{8006};
inline constexpr GameEvent<> On_RefreshTownLeftBarTaskTab{8012};
inline constexpr GameEvent<int, int> On_FormationSelect{8014};
inline constexpr GameEvent<> On_Union_BaseInfo_Update{8034};
inline constexpr GameEvent<int, std::vector<int>, std::vector<int>> On_SubFormationReplaceHero{8039};
inline constexpr GameEvent<> On_DollarCoinChanged{8053};
inline constexpr GameEvent<> ON_DEMO_HERO_CHANGE{8054};
inline constexpr GameEvent<std::vector<std::shared_ptr<BagCell>>> BagUpdateContainer{12001};
inline constexpr GameEvent<> ON_SCENE_HERO_ID_CHANGE{13024};
inline constexpr GameEvent<int> ON_PLAYER_LEVEL_CHANGE{13025};
inline constexpr GameEvent<std::string> ON_PLAYER_NAME_CHANGE{13026};
inline constexpr GameEvent<bool> ON_UNION_STATE_CHANGE{13028};
inline constexpr GameEvent<SkillOnData*, int, int> ON_SKILL_EQUIP_CHANGE{21000};
inline constexpr GameEvent<> ACTIVITY_GOTFIRSTRECHARGE{250110};
inline constexpr GameEvent<> ACTIVITY_FIRESTRECHAGECHANGE{250114};
inline constexpr GameEvent<> Activity_Holiday_Close{250119};
inline constexpr GameEvent<> Activity_Turn_State{250120};
inline constexpr GameEvent<bool> Activity_LuckyCard_OpenState{250127};
inline constexpr GameEvent<> Activity_EquipLuckDraw_State{250131};
inline constexpr GameEvent<> YEAR_ACITITY_OPEN{250162};
inline constexpr GameEvent<int> Activity_Open_State{250163};
inline constexpr GameEvent<bool> NEW_FIRST_RECHARGE_STATE{250183};
inline constexpr GameEvent<int, int, int> UPDATE_FORAMTION_ARRAY{250521};
inline constexpr GameEvent<int> UPDATE_MORALE_VALUE{250570};
inline constexpr GameEvent<std::string, int, int64_t, int> UNION_CHANGE_STRONGER{250610};
inline constexpr GameEvent<> UNION_BUILDING_LEVELUP{250611};
inline constexpr GameEvent<> UNION_RES_UPDATE{250612};
inline constexpr GameEvent<msg::Ref<msg::UnionControlCenterSkill>> UNION_UPGRADE_SKILL{250613};
inline constexpr GameEvent<bool> CHANGE_UNION_MODEL{250615};
inline constexpr GameEvent<> OnSCSyncShipInfo{252405};
inline constexpr GameEvent<int64_t> ON_SHIP_REFRESH_DATA{252430};
inline constexpr GameEvent<> CHECK_OTHER_PLAYER_FORMATION{500001};
inline constexpr GameEvent<> CHECK_OTHER_PLAYER_INFO{500002};
inline constexpr GameEvent<> ON_MONTH_CARD_STATE_CHANGE{500011};
inline constexpr GameEvent<> Recive_HeroUsing_Msg{500013};
inline constexpr GameEvent<> SCENCE_BUFF_LIST{500021};
inline constexpr GameEvent<std::vector<msg::Ref<msg::RankInfo>>, msg::Ref<msg::RankInfo>, std::vector<std::string>>
    GET_RANK_LIST{500031};
inline constexpr GameEvent<std::vector<msg::Ref<msg::CatchActionRankItem>>, msg::Ref<msg::CatchActionRankItem>>
    GET_CATCH_ACTION_RANK_LIST{500032};
inline constexpr GameEvent<msg::SCGetRankData> GET_RANK_LIST_DATA{500033};
inline constexpr GameEvent<> ON_FORMATION_CAPTAIN_CHANGE{500405};
inline constexpr GameEvent<> ST_ACTIVITY_STATE{501108};
inline constexpr GameEvent<> SPRING_KV_SC{501876};
inline constexpr GameEvent<> ON_TEAMBOSSACTIVITY_STATE_CHANGE{501971};
inline constexpr GameEvent<std::shared_ptr<BagCell>> ON_BAG_ITEM_USE{10000000};
}
