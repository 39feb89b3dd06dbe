#pragma once
#include "base/OrderedMap.h"
#include "framework/events/GameEvent.h"

struct BundleFileInfo;
struct CountdownArgs;
enum class CountdownEndType;
enum class AssetUpdateState : int32_t;

namespace CommonEvent {
inline constexpr GameEvent<> BackToLogin{-1};
inline constexpr GameEvent<std::string, bool, float> ShowLoading{1};
inline constexpr GameEvent<> HideLoading{2};
inline constexpr GameEvent<CountdownArgs> ON_CountdownBegin{3};
inline constexpr GameEvent<CountdownArgs, CountdownEndType> ON_CountdownEnd{4};
inline constexpr GameEvent<CountdownArgs> ON_StartCountdown{5};
inline constexpr GameEvent<int> ON_BreakCountdown{6};
inline constexpr GameEvent<int> ON_ForceEndCountdown{7};
inline constexpr GameEvent<std::string, int> ShowFightLoading{19};
inline constexpr GameEvent<> ON_Analysis_LowFPS{20};
inline constexpr GameEvent<> On_GetPlayerInfoSuccess{225};
inline constexpr GameEvent<> On_ReconnectNet{8022};
inline constexpr GameEvent<> On_SwitchNotice{8029};
inline constexpr GameEvent<> PLATFORM_SAFEAREA_INSET_CHANGED{400003};
inline constexpr GameEvent<OrderedMap<std::string, BundleFileInfo>> ON_RESOURCE_DOWNLOAD_APPEND{10000002};
inline constexpr GameEvent<> ON_RESOURCE_DOWNLOAD_START{10000003};
inline constexpr GameEvent<> ON_RESOURCE_DOWNLOAD_END{10000004};
inline constexpr GameEvent<AssetUpdateState> ON_RESOURCE_DOWNLOAD_ERROR{10000005};
inline constexpr GameEvent<> ON_ENTER_SDK_LOGIN{10000006};
inline constexpr GameEvent<std::string> ON_RESOURCE_LOCKED_CONTENT{10000008};
}
