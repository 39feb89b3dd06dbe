/*
 * Converts between degrees and tile positions with the Mercator projection of web maps, one
 * function undoing the other.
 */
#include "features/social_zone/nearby/TileMapAlgorithms.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using std::numbers::pi;

TilePosition TileMapAlgorithms::LatLngToTileXY(const LatLon& place, int zoom) {
  // At this latitude y comes out as about 0, or as `tiles` in the south, so the map is square.
  // Longitude 0, latitude 0 on level 1 gives x = 1, y = 1.
  constexpr double lastLatitude = 85.0511;  // the poles are infinitely far away
  const double tiles = std::ldexp(1, zoom),
               latitude = std::clamp(place.Latitude, -lastLatitude, lastLatitude) * pi / 180;
  const double longitude = std::clamp(place.Longitude, -180.0, 180.0);
  return {(longitude + 180) / 360 * tiles,
          (1 - std::log(std::tan(latitude) + 1 / std::cos(latitude)) / pi) / 2 * tiles};
}

LatLon TileMapAlgorithms::TileXYToLatLon(const TilePosition& position, int zoom) {
  const double tiles = std::ldexp(1, zoom);
  return {position.x / tiles * 360 - 180, std::atan(std::sinh(pi * (1 - 2 * position.y / tiles))) * 180 / pi};
}
