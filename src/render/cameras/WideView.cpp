/*
 * Widens the vertical field of view on narrow screens.
 */
#include "render/cameras/WideView.h"

#include "engine/device/Screen.h"
#include "engine/templates/Class.h"

static Class<WideView> wideViewEntry{"WideView"};

float WideView::Of(float fov) {
  constexpr float wideEnough = 32.f / 19;
  const float aspect = static_cast<float>(TheScreen().width) / static_cast<float>(TheScreen().height);
  // On a 4:3 screen 40 degrees become 40 * 1.684 / 1.333, about 50.5.
  return aspect >= wideEnough ? fov : fov * wideEnough / aspect;
}

void WideView::OnCreate() {
  camera = node.Get<Camera>();
  if (camera) wide = camera->Fov();
}

void WideView::OnFrame() {
  // Starts from the stored value, since widening the current one would add up each frame.
  if (camera) camera->SetFov(Of(wide));
}
