#pragma once
#include "engine/looks/Renderer.h"

// A band along points.
class LineRenderer : public Renderer {
 public:
  const std::vector<Vec3>& Points() const { return points; }
  void SetPoints(std::vector<Vec3> value) { points = std::move(value); }
  void SetStartWidth(float value) { startWidth = value; }
  void SetEndWidth(float value) { endWidth = value; }
  void SetStartColor(const ::Color& value) { startColor = value; }
  void SetEndColor(const ::Color& value) { endColor = value; }
  bool InWorld() const { return inWorld; }  // the points do not move with the node
  void SetInWorld(bool value) { inWorld = value; }
  Box LocalBounds() const override;
  Box Reach() const override;
  void Fill(Sheet& sheet) const override;

 private:
  Setting<std::vector<Vec3>> points{this, "points"};
  Setting<float> startWidth{this, "startWidth", 1.f}, endWidth{this, "endWidth", 1.f};
  Setting<::Color> startColor{this, "startColor", ::Color::white}, endColor{this, "endColor", ::Color::white};
  Setting<bool> inWorld{this, "inWorld", true};
};
