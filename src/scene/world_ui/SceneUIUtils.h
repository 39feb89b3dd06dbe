#pragma once
#include "engine/layout/Rect.h"

// From the world to the plane of the pages. All answer zero while one of the two cameras is missing.
namespace SceneUIUtils {
void ResetSceneUITransform(Rect& rect);  // a point in the middle of its parent
Vec3 PositionWorld2UI(const Vec3& worldPos);
Vec3 PositionWorld2UILocalRect(const Vec3& worldPos, const Node& rect);
float CalcSceneUIAnchorScaleFactor(const Node& anchor, const Node& uiRect);  // units of the second in one of the first
}
