/*
 * OnFrame turns the node part of the way to its waypoint, then moves it along the new forward, so
 * it flies in curves. The waypoints belong to the WaypointCam created last.
 */
#include "render/cameras/effects/FlyCam.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<WaypointCam> waypointCamEntry{"WaypointCam"};
static Class<FlyCam> flyCamEntry{"FlyCam"};

std::span<Node* const> WaypointCam::Waypoints() { return latest ? latest->node.Children() : std::span<Node* const>(); }

void FlyCam::OnFrame() {
  const auto waypoints = WaypointCam::Waypoints();
  if (waypoints.empty()) return;
  // Wrapped each frame, as the list can change: 5 among 3 waypoints means 2.
  const size_t index = static_cast<size_t>(*currentWaypoint) % waypoints.size();
  const Vec3 target = waypoints[index]->Position();
  const float seconds = TheClock().delta;
  node.SetRotation(Slerp(node.Rotation(), LookRotation(target - node.Position()), seconds * rotateSpeed));
  node.SetPosition(node.Position() + node.Forward() * moveSpeed * seconds);
  if (Length(node.ToLocal(target)) < magnitudeMax) currentWaypoint = static_cast<int>((index + 1) % waypoints.size());
}
