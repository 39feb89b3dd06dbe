#pragma once

// Factors on the size of the icons on the maps.
namespace MinimapConstDefine {
inline constexpr float MiniMapGlobalScale = 1, BigMapEntityGlobalScale = 1.5f;
}
