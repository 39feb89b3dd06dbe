#include "startup/login/views/LoginAnimController.h"

#include "engine/device/Device.h"

static Class<LoginAnimController> loginAnimControllerEntry{"LoginAnimController"};

void LoginAnimController::OnStart() {
  for (const Layer& layer : *LayerRoot) {
    rects.emplace_back(Handle<Node>(node.Find(layer.layerRoot))->rect);
    LayersBasePos.push_back(rects.back()->Anchored());
  }
}

void LoginAnimController::OnFrame() {
  const auto tilt = [](float acceleration) { return std::clamp(acceleration * 20, -6.f, 6.f); };
  const float inputValueX = tilt(TheDevice().acceleration.x), inputValueY = tilt(TheDevice().acceleration.y);
  for (size_t i = 0; i < LayersBasePos.size(); ++i) {
    const Layer& layer = LayerRoot->at(i);
    const Vec2 shift{inputValueX * xBaseOffset * (layer.xOffset + 1), inputValueY * yBaseOffset * (layer.yOffset + 1)};
    const Vec2 now = rects[i]->Anchored();
    const Vec2 step = (LayersBasePos[i] + shift - now) * Clamp01(layer.speed);
    if (std::hypot(step.x, step.y) > 0.01f) rects[i]->SetAnchored(now + step);
  }
}

template ClassInfo& ClassInfo::Of<LoginAnimController>();
