#include "engine/cameras/Render.h"

#include "engine/cameras/Frustum.h"
#include "engine/drawing/CameraPainter.h"
#include "engine/drawing/RealDrawing.h"
#include "engine/nodes/Tell.h"

namespace {
int camerasAtWork = 0;

struct AtWork {
  AtWork() { ++camerasAtWork; }
  ~AtWork() { --camerasAtWork; }
};

std::vector<Handle<Component>> ThoseDrawnBy(const Camera& camera) {
  std::vector<Handle<Component>> seen;
  for (const Node* top : TopNodes()) {
    top->Walk([&](Node& below) {
      if (below.ActiveInTree() && camera.Sees(below.Layer())) {
        std::ranges::copy(Hearers(below, Call::OnDrawnBy), std::back_inserter(seen));
      }
      return below.ActiveInTree();
    });
  }
  return seen;
}

// Its texture gets the picture if anybody ever wants to see it.
void OwePicture(Camera& camera) {
  camera.Target()->paintLater = [weak = Handle<Camera>(camera)](Surface& texture) {
    Gpu* gpu = weak ? GpuOrError() : nullptr;
    if (!gpu) return;
    const auto present = weak->Target();
    weak->SetTarget(static_cast<RenderTexture&>(texture).shared_from_this());
    const RealDrawing drawing(*gpu);
    weak->Render();
    if (weak) weak->SetTarget(present);
  };
}

void MakePicture(Camera& camera) {
  std::optional<RealDrawing> atOnce;
  if (!RealDrawing::Now() && camera.Target() && Gpu::OfWindow()) atOnce.emplace(*Gpu::OfWindow());
  const RealDrawing* drawing = RealDrawing::Now();
  if (drawing && (camera.Target() || drawing->screen)) {
    return CameraPainter(drawing->gpu, camera, camera.Target() ? camera.Target() : drawing->screen->shared_from_this())
        .Paint();
  }
  if (camera.Target()) OwePicture(camera);
  if (!HasImageEffects(camera)) return;
  const Vec2 size = camera.PixelArea().Size();
  ThroughImageEffects(
      camera, RenderTexture::Temporary(static_cast<int>(size.x), static_cast<int>(size.y), ImageFormat(camera)));
}
}

bool CameraOnlyMakesItsCalls() { return camerasAtWork > 0 && !RealDrawing::Now(); }

bool HasImageEffects(const Camera& camera) { return !Hearers(camera.node, Call::OnImageDone).empty(); }

RenderTexture::Format ImageFormat(const Camera& camera) {
  return camera.Hdr() ? RenderTexture::Format::Half : RenderTexture::Format::Argb32;
}

std::shared_ptr<RenderTexture> ThroughImageEffects(Camera& camera, std::shared_ptr<RenderTexture> picture) {
  Tell(Hearers(camera.node, Call::OnImageDone), [&](Component& effect) {
    auto next = RenderTexture::Temporary(picture->width, picture->height, picture->format);
    const int before = next->revision;
    effect.OnImageDone(picture.get(), next.get());
    if (next->revision != before) picture = std::move(next);  // one that drew nothing leaves the picture as it is
  });
  return picture;
}

void Camera::Render() {
  const AtWork atWork;
  const Handle<Camera> alive = *this;
  Tell(Hearers(node, Call::OnBeforeCull), [](Component& hearer) { hearer.OnBeforeCull(); });
  if (alive) Tell(ThoseDrawnBy(*this), [&](Component& hearer) { hearer.OnDrawnBy(*alive); });
  if (alive) MakePicture(*this);
  if (alive) Tell(Hearers(node, Call::OnAfterRender), [](Component& hearer) { hearer.OnAfterRender(); });
}

void RenderCameras() {
  std::vector<Handle<Camera>> cameras(Cameras().begin(), Cameras().end());
  std::ranges::stable_sort(cameras, {}, [](const auto& camera) { return camera->Depth(); });
  for (const auto& camera : cameras) {
    if (camera && camera->IsActive()) camera->Render();
  }
}

void MarkWhatIsInView() {
  std::vector<std::pair<const Camera*, Frustum>> views;
  for (const Camera* camera : Cameras()) views.emplace_back(camera, Frustum(camera->Projection() * camera->View()));
  for (Renderer* renderer : Renderer::All()) {
    const Box reach = renderer->Reach();
    renderer->SetInView(std::ranges::any_of(
        views, [&](const auto& view) { return view.first->Sees(renderer->node.Layer()) && view.second.Meets(reach); }));
  }
}
