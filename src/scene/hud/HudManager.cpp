#include "scene/hud/HudManager.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/input/Presses.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/Plate.h"
#include "framework/input/Joystick.h"
#include "scene/hud/HudName.h"
#include "ui/pages/JoystickModule.h"

// As it is on the screen, also while it is hidden.
static Area AreaOfName(const Hud& hud, Vec2 anchor) {
  const auto* name = hud.node.GetBelow<HudName>();
  const auto line = static_cast<float>(TheScreen().height) * 0.03f;
  const float width = name ? name->Width() * line / 19 : 0;  // so many of the display's own pixels make a line
  return {anchor.x - width / 2, anchor.y + line * 0.7f, width, line};
}

// One that lies over everything and draws nothing itself only takes taps.
static bool IsMask(const Node& widget) {
  const auto* plate = widget.Get<Plate>();
  const Canvas* canvas = CanvasOf(widget);
  return plate && plate->Paint() == theme::Paint::None && canvas &&
         widget.rect->Size().x > canvas->node.rect->Size().x / 2;
}

static bool IsBelowWidget(const Area& area) {
  const auto* module = JoystickModule::Find();
  const auto* stick = module ? module->JoystickComp() : nullptr;
  static constexpr Vec2 corners[] = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
  return std::ranges::any_of(corners, [&](Vec2 corner) {
    const Node* above = HitFirst({area.x + corner.x * area.width, area.y + corner.y * area.height}).node;
    return above && !IsMask(*above) && !(stick && above->IsBelow(stick->node));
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
  const Area sight{-0.1f * width, 0, 1.2f * width, height};  // a long name begins before its owner comes in
  for (size_t i = 0; i < hudList.size(); ++i) {
    Hud& hud = *hudList[++turn % hudList.size()];
    const Vec3 at = camera.WorldToScreen(hud.node.Position());
    if (at.z <= 0 || !sight.Contains(at.XY())) continue;
    hud.isCovered = IsBelowWidget(AreaOfName(hud, at.XY()));
    return;
  }
}

void HudManager::OnLateFrame() {
  std::erase_if(hudList, [](const auto& hud) { return !hud; });
  const Camera* sceneCamera = Hud::ShouldUpdateHudTransform(MainCamera()) ? MainCamera() : nullptr;
  if (sceneCamera) CoverOne(*sceneCamera);
  for (const auto& hud : hudList) hud->UpdateHud(sceneCamera, originalDistanceScale);
}
