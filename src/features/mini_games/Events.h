#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_SCGetActivityDriftBottleData{253000};
inline constexpr GameEvent<> ON_SCDriftBottlePrey{253001};
inline constexpr GameEvent<> ON_SCDriftBottlePreyResultRequest{253002};
inline constexpr GameEvent<> ON_SCDriftBottlePreyResultShare{253003};
inline constexpr GameEvent<> ON_DriftBottleActivityStateChange{253004};
inline constexpr GameEvent<> SPRING_COOK_UPDATE_INFO{501600};
inline constexpr GameEvent<> SPRING_COOK_ACCELERARE{501602};
inline constexpr GameEvent<> SPRING_COOK_START_COOK{501603};
inline constexpr GameEvent<float, float, int, std::vector<msg::Ref<msg::ItemBase>>> SPRING_COOK_LEVEL_UP{501604};
inline constexpr GameEvent<float, float, int, std::vector<msg::Ref<msg::ItemBase>>> SPRING_COOK_ADDEXP{501605};
inline constexpr GameEvent<> SPRING_COOK_REFRESH_TOWNPAGE_COMPLETE_BTN{501606};
inline constexpr GameEvent<std::vector<msg::Ref<msg::ItemBase>>> SPRING_GET_LEVEL_REWARD{501608};
inline constexpr GameEvent<> CATCH_ACTION_STEP_UPDATE{501650};
inline constexpr GameEvent<bool> CATCH_ACTION_START_GAME{501651};
inline constexpr GameEvent<> ON_PUZZLEPAGE_UPDATE{501861};
inline constexpr GameEvent<> FIND_ITEM_ACTIVITY_DATA_RECEIVED{508011};
inline constexpr GameEvent<> FIND_ITEM_GAME_START_RECEIVED{508012};
inline constexpr GameEvent<> FIND_ITEM_CLICK_RESULT_RECEIVED{508013};
inline constexpr GameEvent<> FIND_ITEM_TASK_UPDATE_RECEIVED{508014};
inline constexpr GameEvent<> FIND_ITEM_GAME_END_RECEIVED{508015};
inline constexpr GameEvent<> FIND_ITEM_RECEIVE_TASK_RESULT_RECEIVED{508016};
}
