#include "scene/hud/HudManager.h"

#include "engine/cameras/Camera.h"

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

void HudManager::OnLateFrame() {
  std::erase_if(hudList, [](const auto& hud) { return !hud; });
  const Camera* sceneCamera = Hud::ShouldUpdateHudTransform(MainCamera()) ? MainCamera() : nullptr;
  for (const auto& hud : hudList) hud->UpdateHud(sceneCamera, originalDistanceScale);
}
