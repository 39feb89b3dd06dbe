#pragma once
#include "engine/looks/Renderer.h"

// Shines from its node, along +z unless it is a point.
class Light : public Component {
 public:
  enum class Kind { Sun, Spot, Point };

  Kind GetKind() const { return kind; }
  void SetKind(Kind value) { kind = value; }
  const ::Color& Color() const { return color; }
  void SetColor(const ::Color& value) { color = value; }
  float Intensity() const { return intensity; }
  float Range() const { return range; }
  void SetRange(float value) { range = value; }
  int Mask() const { return mask; }  // a bit for each layer that it reaches
  void SetMask(int value) { mask = value; }
  Renderer::Shadows Shadows() const { return shadows; }
  void SetShadows(Renderer::Shadows value) { shadows = value; }
  void SetCookie(std::shared_ptr<const Surface> value) { cookie = std::move(value); }

  static const std::vector<Light*>& All();  // the active ones
  void OnEnable() override;
  void OnDisable() override;

 private:
  Setting<Kind> kind{this, "kind"};
  Setting<::Color> color{this, "color", ::Color::white};
  Setting<float> intensity{this, "intensity", 1.f}, range{this, "range", 10.f};
  Setting<int> mask{this, "mask", -1};
  Setting<Renderer::Shadows> shadows{this, "shadows"};
  std::shared_ptr<const Surface> cookie;
};
