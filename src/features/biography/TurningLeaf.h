#pragma once
#include "engine/widgets/Graphic.h"

// A leaf that turns over the spine at its left edge, or back. Either side carries the part of a picture of the screen
// that it covers while it lies flat.
class TurningLeaf : public Graphic {
 public:
  static constexpr float turnPageTime = 1.2f;

  void Turn(std::shared_ptr<const Surface> screen, bool isForward);
  void OnFrame() override;
  void Fill(Quads& quads) override;

  // Where a rectangle lies on the screen: its left, lower corner and its size, each from 0 to 1.
  static Area GetWorldUV(const ::Rect& rect);

 private:
  static float AngleAt(float turned, float fromSpine);

  std::shared_ptr<const Surface> picture;
  Area uv;  // of the right page
  bool isForward = true;
  float time = 0;
};
