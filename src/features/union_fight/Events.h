/*
 * Names the events of the sea fight and of its voice controls, so that senders and listeners share
 * one typed constant. The template argument is the value an event carries, and an empty one means
 * that it carries none. Each constant has a number of its own, which must stay distinct from the
 * others.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

/* Names are enough for pointers and template arguments; a listener that looks inside needs the
   full type. */
class UFFShipItem;
class UnionFightPlayer;
namespace msg {
struct SCUSFSetPromotions;
struct USFClientCampInfoChange;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_AudioChanged{504};
inline constexpr GameEvent<> ON_WorldVoiceChanged{506};
inline constexpr GameEvent<> ON_TeamVoiceChanged{507};
inline constexpr GameEvent<> ON_SocietyVoiceChanged{508};
inline constexpr GameEvent<> ON_UFHideUI{522};
inline constexpr GameEvent<> ON_UFMicState{524};
inline constexpr GameEvent<> ON_UFListenState{525};
inline constexpr GameEvent<bool> UF_OnBot{1501};
inline constexpr GameEvent<> UF_Ship_Revive{1502};
inline constexpr GameEvent<msg::Ref<msg::USFClientCampInfoChange>> UF_CampInfoChange{1503};
inline constexpr GameEvent<> UF_FortressPropChange{1504};
/* A plain pointer does not keep the player alive, and the units are deleted when a visit ends, so
   listeners should not hold on to it. */
inline constexpr GameEvent<UnionFightPlayer*> UF_PlayerPropChange{1505};
inline constexpr GameEvent<UnionFightPlayer*> UF_PlayerStateChange{1506};
inline constexpr GameEvent<> UF_PlayerReadyStop{1509};
inline constexpr GameEvent<> UF_Player_BattleEnd{1512};
inline constexpr GameEvent<UFFShipItem*> UF_Formation_UpShip{1517};
inline constexpr GameEvent<UnionFightPlayer*> UF_Self_Data_Change{1518};
inline constexpr GameEvent<> UF_PromotionInfo_Update{1520};
inline constexpr GameEvent<UnionFightPlayer*> UF_PlayerBuffChange{1521};
/* Carries the message type itself, while UF_CampInfoChange carries a Ref to one. */
inline constexpr GameEvent<msg::SCUSFSetPromotions> UF_Dispose_SelectFortress{1522};
inline constexpr GameEvent<bool> UF_Dispose_DragingItem{1523};
inline constexpr GameEvent<> UF_Dispose_DragedItem{1524};
inline constexpr GameEvent<> UF_BigMap_route{1525};
inline constexpr GameEvent<> UF_CloseFortressSceneUI{1527};
inline constexpr GameEvent<> UF_Player_Reorganize{1528};
}
