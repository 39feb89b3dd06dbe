#include "engine/cameras/Camera.h"
#include "engine/nodes/Tell.h"

namespace {

// Each hands its picture to the next one.
void PassImage(Camera& camera, const std::vector<Handle<Component>>& effects) {
  if (effects.empty()) return;
  const Vec2 size = camera.PixelArea().Size();
  const auto make = [&] { return RenderTexture::Temporary(static_cast<int>(size.x), static_cast<int>(size.y)); };
  auto from = make(), to = make();
  Tell(effects, [&](Component& effect) {
    effect.OnImageDone(from.get(), to.get());
    std::swap(from, to);
  });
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
  OnDrawWorld().Guarded("Camera", *this);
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
