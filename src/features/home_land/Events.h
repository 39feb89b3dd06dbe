#pragma once
#include "data/common/Arguments.h"
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct HomeBuildingGridArea;
struct HomeLandDetectInfo;
struct HomeLandTaskInfo;
}

// An `int` is a building's plot. Of a decoration come its own plot, then its id.
namespace CommonEvent {
inline constexpr GameEvent<int64_t, int> On_SendGiftBuyMsg{8027};
inline constexpr GameEvent<> On_TaskPageShouldClose{8045};
inline constexpr GameEvent<int> HOME_LAND_BUILDING_REFRESH{501764};
inline constexpr GameEvent<SceneEventArgs> ON_CLICK_HOME_NPC{501765};
inline constexpr GameEvent<> HOME_LAND_SHOW_BUILDING_UI{501766};
inline constexpr GameEvent<> HOME_LAND_HIDE_BUILDING_UI{501767};
inline constexpr GameEvent<> HOME_LAND_SET_SCENEVIEW{501768};
inline constexpr GameEvent<> HOME_LAND_SET_OVERVIEW{501769};
inline constexpr GameEvent<int> HOME_LAND_CAM_END_MOVE_BUILDING{501770};
inline constexpr GameEvent<int, int> HOME_LAND_CAM_END_MOVE_DRESS{501771};
inline constexpr GameEvent<> HOME_LAND_CHOSEN_HERO{501772};
inline constexpr GameEvent<> HOME_LAND_HERO_INFO_UPDATE{501773};
inline constexpr GameEvent<> HOME_LAND_REMOVE_BUILDING{501774};
inline constexpr GameEvent<msg::Ref<msg::HomeBuildingGridArea>> HOME_LAND_BEGIN_OPEN_GRID{501775};
inline constexpr GameEvent<int, bool> HOME_LAND_SHOW_GRID_MODEL{501776};
inline constexpr GameEvent<> HOME_LAND_BEGIN_BUILD{501777};
inline constexpr GameEvent<int> HOME_LAND_HOUSE_UPDATE{501778};
inline constexpr GameEvent<int> HOME_LAND_CHANGE_DRESS{501779};
inline constexpr GameEvent<msg::Ref<msg::HomeLandDetectInfo>> HOME_LAND_ENTER_ENEMY{501780};
inline constexpr GameEvent<int> HOME_LAND_REFRESH_UI{501781};
inline constexpr GameEvent<> HOME_LAND_REFRESH_ALL{501782};
inline constexpr GameEvent<> HOME_LAND_GO_HOME{501783};
inline constexpr GameEvent<bool> HOME_LAND_TRIGGER_MASK{501784};
inline constexpr GameEvent<int> HOME_BUY_DRESS_SUCCESSFUL{501785};  // the id
inline constexpr GameEvent<int, int> HOME_CHNAGE_DRESS_MODEL{501786};
inline constexpr GameEvent<int, int> HOME_LAND_CAM_BEGIN_MOVE{501787};
inline constexpr GameEvent<int> HOME_LAND_FIGHT_ANIM{501788};  // 0 settled, 1 result closed, 2 ship gone
inline constexpr GameEvent<msg::Ref<msg::HomeBuildingGridArea>> HOME_LAND_BUILD_COMPLETE_ANIM{501789};
inline constexpr GameEvent<bool> HOME_LAND_DRESS_SHOW_DEFAULT_MODEL{501790};
inline constexpr GameEvent<msg::Ref<msg::HomeLandTaskInfo>> HOME_LAND_UPDATE_TASK_STATE{501791};
inline constexpr GameEvent<> HOME_LAND_UPDATE_NEWUSER_TASK{501792};
inline constexpr GameEvent<> HOME_SCENE_UNLOAD{501793};
inline constexpr GameEvent<msg::Ref<msg::HomeBuildingGridArea>> HOME_BUILD_END_ANIMATION{501794};
}
