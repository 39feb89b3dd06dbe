#pragma once
#include "base/maths/Vectors.h"
#include "framework/events/GameEvent.h"

struct WCHeroParam;
enum class WCSkillSelectHeroType;
class WCUnitGrid;
struct WarChessHeroMove;
namespace msg {
struct SCWarChessOperateChess;
}

namespace CommonEvent {
inline constexpr GameEvent<WarChessHeroMove> ON_WC_LOGIC_2_VIEW_MOVE{501201};
inline constexpr GameEvent<WCUnitGrid*> ON_WC_Grid_Click{501203};
inline constexpr GameEvent<> ON_WC_END{501204};
inline constexpr GameEvent<> ON_WC_ROUND_CHANGE{501205};
inline constexpr GameEvent<msg::SCWarChessOperateChess, int, Vec3> ON_WC_RELEASE_SKILL{501209};
inline constexpr GameEvent<> ON_WC_NORMAL_ATTACK{501211};
inline constexpr GameEvent<> WC_REFRESH_HERO_SELECT_PANEL{501212};
inline constexpr GameEvent<int> ON_WC_CLICK_SKILL{501213};
inline constexpr GameEvent<WCUnitGrid*> ON_WC_CLICK_SKILL_Grid{501214};
inline constexpr GameEvent<int> ON_WC_HEALING_HERO{501215};
inline constexpr GameEvent<> ON_WC_HERO_HEALED{501216};
inline constexpr GameEvent<std::vector<WCUnitGrid*>, WCSkillSelectHeroType> ON_WC_HERO_CAN_BEATTACK{501217};
inline constexpr GameEvent<> ON_WC_HERO_CHANGED_SUCCESSFULLY{501219};
inline constexpr GameEvent<WCHeroParam> WC_OPEN_HERO_INFO_PANEL{501220};
inline constexpr GameEvent<> ON_WC_CHAPTER_DATA_REFRESH{501251};
inline constexpr GameEvent<int> ON_WC_CHAPTER_SELECT{501252};
inline constexpr GameEvent<int> ON_WC_UNIT_REACH_CHAPTER{501253};
inline constexpr GameEvent<int> ON_WC_UNIT_REACH_Point{501254};
inline constexpr GameEvent<msg::SCWarChessOperateChess> ON_WC_RELEASE_SKILL_PREPARE{501255};
}
