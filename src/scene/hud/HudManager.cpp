#include "scene/hud/HudManager.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/input/Presses.h"
#include "framework/input/Joystick.h"
#include "ui/pages/JoystickModule.h"

static bool IsNameCovered(Vec2 anchor, float size) {
  static constexpr Vec2 corners[] = {{-1, 0.4f}, {1, 0.4f}, {-1, 1}, {1, 1}};
  const auto* module = JoystickModule::Find();
  const auto* stick = module ? module->JoystickComp() : nullptr;
  return std::ranges::any_of(corners, [&](Vec2 corner) {
    const Node* above = HitFirst(anchor + corner * size).node;
    return above && !(stick && above->IsBelow(stick->node));
  });
}

void HudManager::AddHud(Hud& hud, Node* hudAnchor) {
  if (!hudAnchor) return;
  if (!std::ranges::count(hudList, &hud, &Handle<Hud>::Get)) hudList.emplace_back(hud);
  hud.anchorTrans = hudAnchor;
  if (hud.node.Parent() != hudAnchor) hud.node.SetParent(hudAnchor, Keep::Local);
  hud.node.SetLocalPosition({});
  hud.node.SetRotation(Quat::identity);
  hud.node.SetLocalScale(Vec3::one * Hud::BaseScale);
}

void HudManager::RemoveHud(Hud& hud) {
  std::erase_if(hudList, [&](const auto& listed) { return listed.Get() == &hud; });
}

// Names would shine through the pages' glass, and lie under their icons. Each frame looks after one that is in sight.
void HudManager::CoverOne(const Camera& camera) {
  const float width = static_cast<float>(TheScreen().width), height = static_cast<float>(TheScreen().height);
  const Area screen{0, 0, width, height};
  for (size_t i = 0; i < hudList.size(); ++i) {
    Hud& hud = *hudList[++turn % hudList.size()];
    const Vec3 at = camera.WorldToScreen(hud.node.Position());
    if (at.z <= 0 || !screen.Contains(at.XY())) continue;
    hud.isCovered = IsNameCovered(at.XY(), 0.05f * height);
    return;
  }
}

void HudManager::OnLateFrame() {
  std::erase_if(hudList, [](const auto& hud) { return !hud; });
  const Camera* sceneCamera = Hud::ShouldUpdateHudTransform(MainCamera()) ? MainCamera() : nullptr;
  if (sceneCamera) CoverOne(*sceneCamera);
  for (const auto& hud : hudList) hud->UpdateHud(sceneCamera, originalDistanceScale);
}
