#pragma once
#include "engine/templates/Ui.h"

// The children of its node are the way that every FlyCam flies.
class WaypointCam : public Component {
 public:
  static std::span<Node* const> Waypoints();

  // For the authors of scenes only.
  Setting<Color> WaypointsColor{this, "WaypointsColor"};
  Setting<bool> draw{this, "draw"};

  void OnCreate() override { latest = this; }

 private:
  static inline Handle<WaypointCam> latest;
};

// Flies its node from waypoint to waypoint, round and round.
class FlyCam : public Component {
 public:
  Setting<int> currentWaypoint{this, "currentWaypoint"};
  Setting<float> rotateSpeed{this, "rotateSpeed", 1.f}, moveSpeed{this, "moveSpeed", 10.f};
  Setting<float> magnitudeMax{this, "magnitudeMax", 10.f};  // how near is near enough

  void OnFrame() override;
};
