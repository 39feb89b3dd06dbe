#pragma once
#include <array>
#include <optional>
#include <span>

#include "base/maths/Maths.h"

class Camera;
class Node;
class Rect;

// Where things lie, reset and measured.
class TransformUtility {
 public:
  static void SetParent(Node& node, Node* parent, bool resetTransform);
  static void ResetTransform(Node& node);      // fills its anchors, or lies at zero
  static void ResetRectTransform(Rect& rect);  // covers its parent

  // On the screen: bottom left, top left, top right, bottom right.
  static std::optional<std::array<Vec2, 4>> GetRectTransformCornersInScreenSpace(const Rect& rect, Camera* uiCam);
  static Area CalculatePercentOfUIInScreenSpace(const Rect& rect, Camera* uiCam);  // in pixels, the part that is seen
  static std::optional<Area> AreaOnScreen(const Rect& rect);  // the same, as the pages are seen; none without a camera
  static Vec2 SaturateVector2(Vec2 point, Vec2 xBounds, Vec2 yBounds);
  static void SaturateVector2(std::span<Vec2> points, Vec2 xBounds, Vec2 yBounds);
};
