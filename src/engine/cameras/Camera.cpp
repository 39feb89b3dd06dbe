#include "engine/cameras/Camera.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Screen.h"
#include "engine/templates/Class.h"

static Class<Camera> cameraEntry{"Camera"};

struct ActiveCameras {
  std::vector<Camera*> list;
};

const std::vector<Camera*>& Cameras() { return The<ActiveCameras>().list; }

Camera* MainCamera() {
  const auto found = std::ranges::find(Cameras(), "MainCamera", [](Camera* camera) { return camera->node.Tag(); });
  return found == Cameras().end() ? nullptr : *found;
}

void Camera::OnEnable() { The<ActiveCameras>().list.push_back(this); }
void Camera::OnDisable() { std::erase(The<ActiveCameras>().list, this); }

Area Camera::PixelArea() const {
  const int width = target ? target->width : TheScreen().width, height = target ? target->height : TheScreen().height;
  const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
  return {viewport->x * size.x, viewport->y * size.y, viewport->width * size.x, viewport->height * size.y};
}

float Camera::Aspect() const {
  const Vec2 size = PixelArea().Size();
  return aspect.value_or(size.y > 0 ? size.x / size.y : 1);
}

Mat4 Camera::View() const {
  if (view) return *view;
  const Quat back = node.Rotation().Inverse();
  return Mat4::Scale({1, 1, -1}) * Mat4::Pose(back * -node.Position(), back, Vec3::one);
}

Mat4 Camera::Projection() const {
  if (projection) return *projection;
  if (!ortho) return Mat4::Perspective(fov, Aspect(), near, far);
  const float width = orthoSize * Aspect();
  return Mat4::Ortho(-width, width, -orthoSize, orthoSize, near, far);
}

Vec3 Camera::WorldToViewport(const Vec3& point) const {
  const Vec3 seen = View().Point(point);
  const Vec4 drawn = Projection() * Vec4{seen.x, seen.y, seen.z, 1};
  const float w =
      std::copysign(std::max(std::abs(drawn.w), 1e-6f), drawn.w);  // beside the camera: far out, but a number
  return {drawn.x / w / 2 + 0.5f, drawn.y / w / 2 + 0.5f, -seen.z};
}

// Finds the x and y that the projection would have brought here from that depth.
Vec3 Camera::ViewportToWorld(const Vec3& point) const {
  const Mat4 m = Projection();
  const Vec4 depth = m.columns[2] * -point.z + m.columns[3];
  const Vec4 x = m.Row(0) - m.Row(3) * (2 * point.x - 1), y = m.Row(1) - m.Row(3) * (2 * point.y - 1);
  const float atX = (2 * point.x - 1) * depth.w - depth.x, atY = (2 * point.y - 1) * depth.w - depth.y;
  const float size = x.x * y.y - x.y * y.x;
  if (size == 0) return node.Position();
  return View().Inverse().Point({(atX * y.y - atY * x.y) / size, (x.x * atY - y.x * atX) / size, -point.z});
}

Vec3 Camera::ToScreen(const Vec3& point) const {
  const Area area = PixelArea();
  return {area.x + point.x * area.width, area.y + point.y * area.height, point.z};
}

Vec3 Camera::ToViewport(const Vec3& point) const {
  const Area area = PixelArea();
  if (area.width <= 0 || area.height <= 0) return {0.5f, 0.5f, point.z};
  return {(point.x - area.x) / area.width, (point.y - area.y) / area.height, point.z};
}

Ray Camera::ScreenToRay(Vec2 point) const {
  const Vec3 from = ScreenToWorld({point.x, point.y, near}), to = ScreenToWorld({point.x, point.y, near + 1});
  return {from, Normalize(to - from)};
}

template ClassInfo& ClassInfo::Of<Camera>();
