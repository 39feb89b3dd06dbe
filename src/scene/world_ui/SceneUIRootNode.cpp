#include "scene/world_ui/SceneUIRootNode.h"

#include "engine/templates/Class.h"
#include "scene/world_ui/SceneUIManager.h"
#include "scene/world_ui/SceneUIUtils.h"

static Class<SceneUIRootNode> sceneUiRootNodeEntry{"SceneUIRootNode"};
static Class<SceneUIAlignment> sceneUiAlignmentEntry{"SceneUIAlignment"};

void SceneUIRootNode::OnLateFrame() {
  const auto* panel = node.Get<SceneUI>();
  const Node* anchor = panel && panel->Inited() && panel->IsVisible() ? panel->GetAnchor() : nullptr;
  if (!anchor) return;
  static constexpr float riseOfPivot[] = {0, 1, -1};
  const Camera* camera = SceneUIManager::Instance().GetAnchorCamera();
  const Vec2 half = panel->BoundingSize() / 2;
  const Vec3 pivot{0, half.y * riseOfPivot[std::to_underlying(*panel->PivotType)], 0};
  Node& content = *panel->ContentRoot;
  if (*panel->Type == SceneUIType::TwoD) {
    AnchorPivotWorldSpacePos = anchor->ToWorld(pivot);
    content.SetLocalPosition(SceneUIUtils::PositionWorld2UILocalRect(AnchorPivotWorldSpacePos, node));
  } else if (camera) {
    content.SetLocalPosition(pivot);
    content.SetForward(camera->node.Forward());
    content.SetLocalScale(Vec3::one * ThreeDUIDefaultScale);
    AnchorPivotWorldSpacePos = content.Position();
  }
  if (!camera) return;
  AnchorWorldSpaceVectorUp = anchor->ToWorld({0, half.y, 0}) - anchor->Position();
  AnchorWorldSpaceVectorRight = camera->node.Right() * (half.x * anchor->WorldScale().x);
}

void SceneUIAlignment::OnLateFrame() {
  const auto* panel = node.GetAbove<SceneUI>();
  const auto* root = panel && panel->GetAnchor() ? panel->node.Get<SceneUIRootNode>() : nullptr;
  if (!root || !node.Parent() || *type == SceneUIAlignmentType::None) return;
  const int cell = std::to_underlying(*type) - 1;
  const Vec3 point = root->AnchorPivotWorldSpacePos + root->AnchorWorldSpaceVectorUp * float(1 - cell / 3) +
                     root->AnchorWorldSpaceVectorRight * float(cell % 3 - 1);
  if (*panel->Type == SceneUIType::ThreeD) return node.SetPosition(point);
  node.SetLocalPosition(SceneUIUtils::PositionWorld2UILocalRect(point, *node.Parent()));
}
