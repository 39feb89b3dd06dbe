#pragma once
#include "engine/looks/Renderer.h"

// A band that its node draws behind itself.
class Trail : public Renderer {
 public:
  float Seconds() const { return seconds; }  // until a piece of it has faded
  void SetSeconds(float value) { seconds = value; }
  bool Draws() const { return draws; }
  void SetDraws(bool value) { draws = value; }
  void Clear() { ++cleared; }
  int Cleared() const { return cleared; }

 private:
  Setting<float> seconds{this, "seconds", 5.f};
  Setting<bool> draws{this, "draws", true};
  int cleared = 0;
};
