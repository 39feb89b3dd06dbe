#include "ui/widgets/TransformUtility.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/layout/Rect.h"

void TransformUtility::SetParent(Node& node, Node* parent, bool resetTransform) {
  if (node.Parent() == parent) return;
  node.SetParent(parent);
  if (resetTransform) ResetTransform(node);
}

void TransformUtility::ResetTransform(Node& node) {
  if (node.rect) {
    node.rect->SetAnchored({});
    node.rect->SetOffsetMin({});
    node.rect->SetOffsetMax({});
  } else {
    node.SetLocalPosition({});
  }
  node.SetLocalRotation({});
  node.SetLocalScale(Vec3::one);
}

void TransformUtility::ResetRectTransform(Rect& rect) {
  rect.SetAnchors(Vec2{}, Vec2::one);
  rect.SetSizeDelta({});
  rect.node.SetLocalRotation({});
  rect.node.SetLocalScale(Vec3::one);
}

std::optional<std::array<Vec2, 4>> TransformUtility::GetRectTransformCornersInScreenSpace(const Rect& rect,
                                                                                          Camera* uiCam) {
  if (!uiCam) {
    Log::Error("GetRectTransformCornersInScreenSpace uiCam==NULL!");
    return {};
  }
  std::array<Vec2, 4> points;
  std::ranges::transform(rect.Corners(), points.begin(),
                         [&](const Vec3& corner) { return uiCam->WorldToScreen(corner).XY(); });
  return points;
}

Area TransformUtility::CalculatePercentOfUIInScreenSpace(const Rect& rect, Camera* uiCam) {
  auto points = GetRectTransformCornersInScreenSpace(rect, uiCam);
  if (!points) return {};
  SaturateVector2(*points, {0, static_cast<float>(TheScreen().width)}, {0, static_cast<float>(TheScreen().height)});
  const auto& [bottomLeft, topLeft, topRight, bottomRight] = *points;
  return {bottomLeft.x, bottomLeft.y, bottomRight.x - bottomLeft.x, topLeft.y - bottomLeft.y};
}

std::optional<Area> TransformUtility::AreaOnScreen(const Rect& rect) {
  const Node* ui = FindTag("UICamera");
  Camera* camera = ui ? ui->Get<Camera>() : nullptr;
  return camera ? std::optional(CalculatePercentOfUIInScreenSpace(rect, camera)) : std::nullopt;
}

Vec2 TransformUtility::SaturateVector2(Vec2 point, Vec2 xBounds, Vec2 yBounds) {
  return {std::clamp(point.x, xBounds.x, xBounds.y), std::clamp(point.y, yBounds.x, yBounds.y)};
}

void TransformUtility::SaturateVector2(std::span<Vec2> points, Vec2 xBounds, Vec2 yBounds) {
  for (Vec2& point : points) point = SaturateVector2(point, xBounds, yBounds);
}
