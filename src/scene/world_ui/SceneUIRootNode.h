#pragma once
#include "scene/world_ui/SceneUI.h"

// Pins the content of its panel to the panel's thing, once the camera has moved.
class SceneUIRootNode : public Component {
 public:
  static constexpr int Order = 1000;
  static constexpr float ThreeDUIDefaultScale = 0.03f;

  // In the world: the point that it is pinned to, and half of the thing's height and width.
  Vec3 AnchorPivotWorldSpacePos, AnchorWorldSpaceVectorUp, AnchorWorldSpaceVectorRight;

  void OnLateFrame() override;
};

// Row after row from the top left.
enum class SceneUIAlignmentType {
  None,
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};

// Keeps a part of a panel at a corner or an edge of the panel's thing.
class SceneUIAlignment : public Component {
 public:
  static constexpr int Order = SceneUIRootNode::Order + 1;

  Setting<SceneUIAlignmentType> type{this, "type"};

  void OnLateFrame() override;
};
