#include "scene/world_ui/SceneUIUtils.h"

#include "scene/world_ui/SceneUIManager.h"

static std::pair<Camera*, Camera*> WorldAndUiCameras() {
  const auto& manager = SceneUIManager::Instance();
  Camera *world = manager.GetCamera(SceneUICameraType::ThreeD), *ui = manager.GetCamera(SceneUICameraType::TwoD);
  return world && ui ? std::pair(world, ui) : std::pair<Camera*, Camera*>();
}

void SceneUIUtils::ResetSceneUITransform(Rect& rect) {
  rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  rect.SetSizeDelta({});
  rect.SetAnchored3D({});
  rect.node.SetLocalRotation(Quat::identity);
  rect.node.SetLocalScale(Vec3::one);
}

Vec3 SceneUIUtils::PositionWorld2UI(const Vec3& worldPos) {
  const auto [world, ui] = WorldAndUiCameras();
  return world ? ui->ViewportToWorld(world->WorldToViewport(worldPos)) : Vec3();
}

Vec3 SceneUIUtils::PositionWorld2UILocalRect(const Vec3& worldPos, const Node& rect) {
  if (!WorldAndUiCameras().first) return {};
  const Vec3 local = rect.ToLocal(PositionWorld2UI(worldPos));
  return {local.x, local.y, 0};
}

float SceneUIUtils::CalcSceneUIAnchorScaleFactor(const Node& anchor, const Node& uiRect) {
  const auto [world, ui] = WorldAndUiCameras();
  if (!world) return 0;
  const auto pixels = [](const Camera& camera, const Node& from, const Vec3& localStep) {
    const Vec3 way = camera.WorldToScreen(from.ToWorld(localStep)) - camera.WorldToScreen(from.Position());
    return Length(Vec2{way.x, way.y});
  };
  const float ofUi = pixels(*ui, uiRect, Vec3::up);
  return ofUi > 0 ? pixels(*world, anchor, anchor.DirectionToLocal(world->node.Up())) / ofUi : 0;
}
