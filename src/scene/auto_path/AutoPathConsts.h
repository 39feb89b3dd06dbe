#pragma once
#include <cstdint>

namespace AutoPathConsts {
constexpr float DefaultSeekRadiusForGameObj = 1.5f;    // how far from an object the player stops
constexpr float DistanceBetweenShips = 14;             // their sides and yards are wider than their hulls
constexpr float DefaultSearchRadiusForGameObj = 10.f;  // for a resource, around its area
constexpr float MinDistanceToUseAutoPath = 0.5f;       // whoever is nearer has arrived
constexpr float PlayerNearbyDistance = 10.f;
constexpr int64_t InvalidGameObjGuid = 0;
constexpr int InvalidTableId = -1;
}
