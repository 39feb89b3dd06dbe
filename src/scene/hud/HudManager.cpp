#include "scene/hud/HudManager.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/input/Presses.h"
#include "framework/input/Joystick.h"
#include "ui/pages/JoystickModule.h"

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

// Names would shine through the pages' glass, and lie under their icons. One display is looked after in each frame.
void HudManager::CoverOne(const Camera& camera) {
  if (hudList.empty()) return;
  Hud& hud = *hudList[++turn % hudList.size()];
  const float aside = static_cast<float>(TheScreen().height) * 0.05f;
  const Vec3 at = camera.WorldToScreen(hud.node.Position());
  const auto* module = JoystickModule::Find();
  const auto* stick = module ? module->JoystickComp() : nullptr;
  static constexpr Vec2 cornersOfName[] = {{-1, 0.4f}, {1, 0.4f}, {-1, 1}, {1, 1}};
  hud.isCovered = std::ranges::any_of(cornersOfName, [&](Vec2 corner) {
    const Node* above = HitFirst(at.XY() + corner * aside).node;
    return above && !(stick && above->IsBelow(stick->node));
  });
}

void HudManager::OnLateFrame() {
  std::erase_if(hudList, [](const auto& hud) { return !hud; });
  const Camera* sceneCamera = Hud::ShouldUpdateHudTransform(MainCamera()) ? MainCamera() : nullptr;
  if (sceneCamera) CoverOne(*sceneCamera);
  for (const auto& hud : hudList) hud->UpdateHud(sceneCamera, originalDistanceScale);
}
