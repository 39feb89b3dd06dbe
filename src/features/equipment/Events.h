/*
 * Gives the signals of the equipment, life-skill and smithy screens one constant apiece, which
 * joins a number to the types of the arguments that travel with it. Whoever raises a signal and
 * whoever listens name the same constant, so neither needs the other's header. No number occurs
 * twice here, and a new one has to keep to that.
 */
#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"
#include "ui/pages/AwakeEvent.h"

namespace msg {
/* Names are enough here, as the constants use these types just as template arguments. Code that
   reads a payload needs the full definition. */
struct ItemBase;
struct LifeSkill;
struct SCComposeItem;
struct SCDecomposeItem;
}

namespace CommonEvent {
inline constexpr GameEvent<> On_EquipInheritEnd{8013};
inline constexpr GameEvent<> On_EquipTabRefresh{8025};
inline constexpr AwakeEvent<msg::SCComposeItem> On_LifeSkill_MakeItem{8028};
inline constexpr AwakeEvent<msg::SCDecomposeItem> On_LifeSkill_DecomposeItem{8030};
inline constexpr GameEvent<bool> On_Equip_Select_Normal{8036};
inline constexpr GameEvent<bool> On_Equip_Select_Hero{8037};
inline constexpr GameEvent<> On_Equip_QuickMelting{8038};
inline constexpr GameEvent<> On_Equip_Category_Reset{8043};
inline constexpr GameEvent<> On_Equip_ReIdentity_Confirm{8048};
inline constexpr GameEvent<> On_Equip_ReIdentity_Trigger{8049};
inline constexpr GameEvent<> On_Equip_ReIdentity_Abandon{8050};
inline constexpr GameEvent<> On_Equip_ReIdentity{8055};
inline constexpr GameEvent<int> ON_SELECT_UR_HERO{8059};
inline constexpr GameEvent<int> ON_LIFESKILL_LEVELUP{19001};
inline constexpr GameEvent<msg::Ref<msg::LifeSkill>> Refresh_ShipLevel{252415};
inline constexpr GameEvent<std::vector<msg::Ref<msg::ItemBase>>, double> ON_SELECT_UP_REFINE_RATE_ITEMS{301031};
inline constexpr GameEvent<int, int64_t> EQUIP_PRESET_SET_SINGLE_EQUIP{506254};
inline constexpr GameEvent<int> EQUIP_PRESET_REFRESH_TAB{506258};
inline constexpr GameEvent<int, int> SMITHY_OPTIMIZTION_START_LOOP_EXPAND{506305};
}
