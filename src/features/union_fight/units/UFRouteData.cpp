/*
 * Builds sailing lines from table rows and turns a ship's progress along one into a place and a
 * heading. The cache asks CreateFromTableData on a miss; LegAt then serves both position and
 * direction, so the two agree on the current leg.
 */
#include "features/union_fight/units/UFRouteData.h"

#include "queries/TableUnionFightBlo.h"
#include "tables/Positions.h"

static Vec3 PlaceOf(const TableUSFFortress& row) { return {row.posX, row.posY, row.posZ}; }

std::shared_ptr<const UFRouteData> UFRouteData::CreateFromTableData(int routeId) {
  const auto* route = TableUnionFightBlo::GetUnionFightRoute(routeId);
  const auto* start = route ? TableUnionFightBlo::GetUnionFightFortress(route->startFortressId) : nullptr;
  const auto* end = route ? TableUnionFightBlo::GetUnionFightFortress(route->endFortressId) : nullptr;
  if (!start || !end) return nullptr;
  std::vector<Vec3> points{PlaceOf(*start), PlaceOf(*end)};
  // Waypoints from the table replace both fortress places, so they must hold the ends of the line
  // themselves.
  if (!route->waypoints.empty()) points = CommonMethod::GetPositionArray(route->waypoints);
  if (points.size() < 2) return nullptr;
  return std::make_shared<UFRouteData>(routeId, route, start, end, std::move(points));
}

namespace {
struct Leg {
  size_t begin;
  float along;  // 0 to 1
};

Leg LegAt(size_t points, float progress) {
  const float place = (progress > 0 ? std::min(progress, 1.f) : 0) * (points - 1);  // also for what is no number
  // With 5 points, progress 0.6 gives place 2.4: leg 2, 0.4 along. Progress 1 gives place 4, held
  // to leg 3 with along 1, so begin + 1 stays a valid index.
  const size_t begin = std::min(static_cast<size_t>(place), points - 2);
  return {begin, place - begin};
}
}

Vec3 UFRouteData::GetRoutePosition(float progress) const {
  if (waypoints.size() < 2) return {};
  const auto [begin, along] = LegAt(waypoints.size(), progress);
  return Lerp(waypoints[begin], waypoints[begin + 1], along);
}

Vec3 UFRouteData::GetRouteDirection(float progress) const {
  if (waypoints.size() < 2) return {};
  const size_t begin = LegAt(waypoints.size(), progress).begin;
  return Normalize(waypoints[begin + 1] - waypoints[begin]);
}

std::shared_ptr<const UFRouteData> UFRouteDataCache::GetRouteData(int routeId) {
  if (const auto known = _allRouteData.find(routeId); known != _allRouteData.end()) return known->second;
  auto made = UFRouteData::CreateFromTableData(routeId);
  // A failure is not kept, so the next call tries the tables again.
  if (made) _allRouteData.emplace(routeId, made);
  return made;
}
