#include "engine/layout/Canvas.h"

#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/nodes/Engine.h"
#include "engine/templates/Class.h"

static Class<Canvas> canvas{"Canvas"};
static Class<CanvasScaler> scaler{"CanvasScaler"};
static Class<CanvasGroup> canvasGroup{"CanvasGroup"};

namespace {
// All that are active. They follow the screen and their cameras before anything is laid out in them.
struct Canvases {
  std::vector<Canvas*> active;
  Canvases() {
    TheEngine().At(Step::LateFrame).Add([this] {
      for (Canvas* each : std::vector(active)) each->Place();
    });
  }
};
}

Canvas::Canvas() { node.GetOrAdd<Rect>().canvas = this; }
Canvas::~Canvas() {
  if (node.rect && node.rect->canvas == this) node.rect->canvas = nullptr;
}
CanvasGroup::CanvasGroup() { node.GetOrAdd<Rect>().group = this; }
CanvasGroup::~CanvasGroup() {
  if (node.rect && node.rect->group == this) node.rect->group = nullptr;
}

void Canvas::OnEnable() {
  The<Canvases>().active.push_back(this);
  Place();
}
void Canvas::OnDisable() { std::erase(The<Canvases>().active, this); }

const std::vector<Canvas*>& ActiveCanvases() { return The<Canvases>().active; }

void Canvas::SetMode(Mode value) {
  mode = value;
  Place();
}
void Canvas::SetCamera(::Camera* value) {
  camera = value;
  Place();
}
void CanvasScaler::SetReference(Vec2 value) {
  reference = value;
  if (auto* canvas = node.Get<Canvas>()) canvas->Place();
}

bool Canvas::IsRoot() const { return !node.Parent() || !node.Parent()->GetAbove<Canvas>(); }

Canvas& Canvas::Root() {
  Canvas* root = this;
  while (!root->IsRoot()) root = root->node.Parent()->GetAbove<Canvas>();
  return *root;
}

::Camera* Canvas::PointerCamera() {
  Canvas& root = Root();
  if (root.mode == Mode::World && !root.camera) return MainCamera();
  return root.mode == Mode::Overlay ? nullptr : root.camera.Get();  // without its camera it lies on the screen
}

void Canvas::Place() {
  if (!IsRoot()) return;
  Rect& rect = node.GetOrAdd<Rect>();
  if (mode == Mode::World) {
    scale = 1;
    return;
  }
  const Vec2 screen{static_cast<float>(TheScreen().width), static_cast<float>(TheScreen().height)};
  const auto* scaler = node.Get<CanvasScaler>();
  const Vec2 reference = scaler ? scaler->Reference() : screen;
  scale = std::min(screen.x / std::max(reference.x, 1.f), screen.y / std::max(reference.y, 1.f));
  rect.SetPivot(Vec2::one / 2);
  rect.SetSize(screen / scale);
  if (mode == Mode::Overlay || !camera) {
    node.SetPosition({screen.x / 2, screen.y / 2, 0});
    node.SetRotation(Quat::identity);
    node.SetLocalScale(Vec3::one * scale);
    return;
  }
  const float half = camera->Ortho() ? camera->OrthoSize() : distance * std::tan(ToRadians(camera->Fov() / 2));
  node.SetPosition(camera->node.Position() + camera->node.Forward() * distance);
  node.SetRotation(camera->node.Rotation());
  node.SetLocalScale(Vec3::one * (2 * half / rect.Size().y));
}

void Canvas::Blank(Node& node) {
  node.GetOrAdd<Rect>();
  node.GetOrAdd<CanvasScaler>();
}

Canvas* CanvasOf(const Node& node) { return node.GetAbove<Canvas>(); }

std::optional<Vec3> ScreenToWorld(const Rect& rect, Vec2 point, Camera* camera) {
  if (!camera) return Vec3{point.x, point.y, rect.node.Position().z};
  const Ray ray = camera->ScreenToRay(point);
  const auto distance = Plane::Through(rect.node.Position(), rect.node.Forward()).Hit(ray);
  if (!distance) return {};
  return ray.At(*distance);
}

std::optional<Vec2> ScreenToLocal(const Rect& rect, Vec2 point, Camera* camera) {
  const auto world = ScreenToWorld(rect, point, camera);
  if (!world) return {};
  return rect.node.ToLocal(*world).XY();
}

bool Contains(const Rect& rect, Vec2 point, Camera* camera) {
  const auto local = ScreenToLocal(rect, point, camera);
  return local && rect.Area().Contains(*local);
}

template ClassInfo& ClassInfo::Of<Canvas>();
template ClassInfo& ClassInfo::Of<CanvasGroup>();
template ClassInfo& ClassInfo::Of<CanvasScaler>();
