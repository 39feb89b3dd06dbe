#pragma once

// A place on the earth, in degrees.
struct LatLon {
  double Longitude = 0, Latitude = 0;
};

// A place on one level of the map, in tiles from its north-western corner: the whole part tells which tile it is, the
// rest where in that tile. Level 0 is one tile, and each further one has twice as many on each side.
struct TilePosition {
  double x = 0, y = 0;
};

// Between the two, as the makers of such maps agree.
namespace TileMapAlgorithms {
TilePosition LatLngToTileXY(const LatLon& place, int zoom);
LatLon TileXYToLatLon(const TilePosition& position, int zoom);
}
