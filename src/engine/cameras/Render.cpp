#include "base/Log.h"
#include "engine/cameras/Camera.h"

namespace {

// Those that override `call`, active now. Found first, since calls may change the tree.
std::vector<Handle<Component>> Hearers(const Node& node, Call call) {
  std::vector<Handle<Component>> hearers;
  for (Component* component : node.Components()) {
    if (component->Class().Overrides(call) && component->IsActive()) hearers.emplace_back(*component);
  }
  return hearers;
}

template <class F>
void Tell(const std::vector<Handle<Component>>& hearers, F&& call) {
  for (const auto& hearer : hearers) {
    if (hearer && hearer->IsActive()) Guarded(hearer->Class().name, [&] { call(*hearer); });
  }
}

// Each hands its picture to the next one.
void PassImage(Camera& camera, const std::vector<Handle<Component>>& effects) {
  if (effects.empty()) return;
  const Vec2 size = camera.PixelArea().Size();
  RenderTexture from(static_cast<int>(size.x), static_cast<int>(size.y)), to = from;
  if (camera.Target()) from = *camera.Target();
  Tell(effects, [&](Component& effect) {
    effect.OnImageDone(&from, &to);
    std::swap(from, to);
  });
  if (camera.Target()) *camera.Target() = from;
}

}

void Camera::Render() {
  Tell(Hearers(node, Call::OnBeforeCull), [](Component& hearer) { hearer.OnBeforeCull(); });
  std::vector<Handle<Component>> seen;
  for (const Node* top : TopNodes()) {
    top->Walk([&](Node& below) {
      if (below.ActiveInTree() && mask >> below.Layer() & 1)
        std::ranges::copy(Hearers(below, Call::OnDrawnBy), std::back_inserter(seen));
      return below.ActiveInTree();
    });
  }
  Tell(seen, [&](Component& hearer) { hearer.OnDrawnBy(*this); });
  for (const auto& draw : *OnDrawWorld().Snapshot()) Guarded("Camera", [&] { draw(*this); });
  PassImage(*this, Hearers(node, Call::OnImageDone));
  Tell(Hearers(node, Call::OnAfterRender), [](Component& hearer) { hearer.OnAfterRender(); });
}

void RenderCameras() {
  std::vector<Handle<Camera>> cameras(Cameras().begin(), Cameras().end());
  std::ranges::stable_sort(cameras, {}, [](const auto& camera) { return camera->Depth(); });
  for (const auto& camera : cameras) {
    if (camera && camera->IsActive()) camera->Render();
  }
}
