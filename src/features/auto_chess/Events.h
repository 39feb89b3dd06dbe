#pragma once
#include "features/auto_chess/field/OpretionMsg.h"
#include "framework/events/GameEvent.h"
#include "protocol/Enumerations.h"

class ACPlayerData;
enum class AutoChessModeState;
enum class GridType;
class GridUnit;
struct Node;
enum class CommonEffectResId : int;
namespace msg {
struct SCAutoChessGoldIncome;
}

namespace CommonEvent {
inline constexpr GameEvent<OpretionMsg> PUSH_GAMEFIELD_MSG{501000};
inline constexpr GameEvent<msg::AutoChessStateType> ON_STATE_TO_CHANGE_BY_SERVER{501002};
inline constexpr GameEvent<bool, std::vector<Node*>> PUSH_SHOP_GRID_ROOT{501004};
inline constexpr GameEvent<int64_t> SWITCH_AUTO_CHESS_PLAYER{501006};
inline constexpr GameEvent<int64_t> UPDATE_PLAYER_INFO{501007};
inline constexpr GameEvent<GridType> ON_GAMEFIELD_CHESS_UPDATE{501008};
inline constexpr GameEvent<int> ON_AC_CHECK_CHESS_INFO{501009};
inline constexpr GameEvent<bool> ON_SET_SHIP_GRID_PANEL{501010};
inline constexpr GameEvent<msg::SCAutoChessGoldIncome> ON_AUTOCHESSS_INCOME{501013};
inline constexpr GameEvent<GridUnit*> ON_AUTOCHESS_SELECT_UNIT{501014};
inline constexpr GameEvent<CommonEffectResId> ON_PLAY_UI_EFFECT{501015};
inline constexpr GameEvent<> On_Shop_Lock_State_Change{501017};
inline constexpr GameEvent<AutoChessModeState> ON_AUTOCHESS_STATE_UPDATE{501035};
inline constexpr GameEvent<> ON_AUTOCHESS_MATCH_INFO_UPDATE{501036};
inline constexpr GameEvent<int64_t> ON_AUTOCHESS_MATCH_SUCCESS{501038};
inline constexpr GameEvent<> ON_AUTOCHESS_SWITCH_BATTLE{501040};
inline constexpr GameEvent<> ON_CUR_FIGHT_END{501043};
inline constexpr GameEvent<> ON_AUTOCHESS_PROBABILITY{501044};
inline constexpr GameEvent<> ON_AUTOCHESS_END_FIGHT_COUNT_DOWN{501046};
inline constexpr GameEvent<bool> ON_SHIP_LEVEL_UPGRADES{501047};
inline constexpr GameEvent<> ON_SHIP_TIRED_EVENT{501048};
inline constexpr GameEvent<ACPlayerData> ON_SHIP_MULITY_KILL{501049};
inline constexpr GameEvent<> ON_PLAYER_LIST_CHANGE{501051};
inline constexpr GameEvent<> ON_CLICK_BACK_PANEL{501052};
inline constexpr GameEvent<> ON_Refresh_Cache_HP{501053};
inline constexpr GameEvent<int64_t> ON_Refresh_Ship_HP_UI{501054};
inline constexpr GameEvent<> ON_PlayEffect_Meteor{501055};
}
