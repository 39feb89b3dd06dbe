#pragma once
#include "engine/looks/Renderer.h"

// A band that its node draws behind itself.
class Trail : public Renderer {
 public:
  float Seconds() const { return seconds; }  // until a piece of it has faded
  void SetSeconds(float value) { seconds = value; }
  bool Draws() const { return draws; }
  void Clear() { marks.clear(); }

  Setting<float> startWidth{this, "startWidth", 0.3f}, endWidth{this, "endWidth"};
  Setting<Color> startColor{this, "startColor", Color::white}, endColor{this, "endColor", Color::white.WithAlpha(0)};
  Setting<float> glow{this, "glow", 0.6f};  // 0 covers what is behind, 1 only adds light

  void OnLateFrame() override;
  void OnDisable() override;
  Box Reach() const override;
  void Fill(Sheet& sheet) const override;

 private:
  struct Mark {
    Vec3 at;
    double time;
  };

  Setting<float> seconds{this, "seconds", 5.f};
  Setting<bool> draws{this, "draws", true};
  std::deque<Mark> marks;  // the newest first
};
