/*
 * Keeps a sorted pile of children over an object, and turns and scales the whole towards the
 * camera. Adding or removing a child lays out the pile anew; UpdateHud touches only the Hud's own
 * node and canvas.
 */
#include "scene/hud/Hud.h"

#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "render/cameras/CameraTools.h"

static Class<Hud> hudEntry{"Hud"};
static Class<HudChildBase> hudChildBaseEntry{"HudChildBase"};

void Hud::AddHudChild(HudChildBase& child) {
  child.node.SetActive(true);
  if (!std::ranges::count(hudChildList, &child, &Handle<HudChildBase>::Get)) hudChildList.emplace_back(child);
  if (child.node.Parent() != &node) child.node.SetParent(&node, Keep::Local);
  child.node.SetLocalScale(Vec3::one);
  ReSortingAllChild();
}

void Hud::RemoveHudChild(HudChildBase& child) {
  std::erase_if(hudChildList, [&](const auto& listed) { return listed.Get() == &child; });
  child.node.SetActive(false);
  ReSortingAllChild();
}

void Hud::ReSortingAllChild() {
  // Destroyed children must go first, as the sort and the loop dereference each one.
  std::erase_if(hudChildList, [](const auto& child) { return !child; });
  // Stable, so children of equal priority keep the order in which they were added.
  std::ranges::stable_sort(hudChildList, {}, [](const auto& child) { return *child->priority; });
  for (float sum = 0; const auto& child : hudChildList) {
    // Added before placing: heights 20 and 30 put the children at 20 and 50.
    sum += child->Height;
    child->node.SetLocalRotation(Quat::identity);
    child->node.SetLocalPosition({0, sum, 0});
  }
}

bool Hud::ShouldUpdateHudTransform(const Camera* camera) {
  if (!camera || !CameraTools::Exists()) return false;
  const auto& cameras = CameraTools::Instance();
  return camera == cameras._sceneCamera.Get() || camera == cameras._dialogCamera.Get() ||
         camera == cameras._raidMainCamera.Get();
}

void Hud::UpdateHud(const Camera* sceneCamera, float originalDistanceScale) {
  if (!sceneCamera) return node.SetLocalScale(Vec3::one);
  if (isCovered) return node.SetLocalScale({});
  const float distance = Length(node.Position() - sceneCamera->node.Position());
  node.SetRotation(sceneCamera->node.Rotation());
  // Scale grows with distance to cancel perspective: at twice `originalDistanceScale` it is 0.02
  // instead of 0.01.
  node.SetLocalScale(Vec3::one * (BaseScale * distance / originalDistanceScale));
  // Canvases know no depth, and the nearer name is to cover the farther.
  if (node.rect && node.rect->canvas) node.rect->canvas->SetSortOrder(-ToInt<int>(distance * 10));
}
