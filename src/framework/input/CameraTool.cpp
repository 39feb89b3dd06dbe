/*
 * Switches between two cameras by activity and tag, and turns what hides the player into glass.
 * Each frame casts a ray for the renderers in the way, swaps the materials of new ones, and
 * restores those that no longer hide anything. The original materials are kept in currentOcclusion
 * for as long as a renderer is glass.
 */
#include "framework/input/CameraTool.h"

#include "base/Log.h"
#include "engine/input/Input.h"
#include "engine/space/Cast.h"

namespace {
Class<CameraTool> cameraToolEntry{"CameraTool"};
const PropertyId colorId("_Color");

std::shared_ptr<Shader> GlassShader() {
  constexpr const char* name = "Legacy Shaders/Transparent/Diffuse";
  if (auto known = Shader::Find(name)) return known;
  auto made = std::make_shared<Shader>();
  made->fullName = name;
  made->queue = 3000;
  return made;
}

Renderer::MaterialList SeeThrough(Renderer::MaterialList materials) {
  for (auto& material : materials) {
    if (!material) continue;
    // The list holds shared pointers, so changing a material in place would also change the saved
    // original and whatever else uses it.
    material = std::make_shared<Material>(*material);
    material->SetShader(GlassShader());
    material->SetColor(colorId, {1, 1, 1, 0.3f});
  }
  return materials;
}
}

void CameraTool::Switch(bool toBattle) {
  Node& arm = battleCamera->node;
  // By the path BattleRig/Arm/Camera, two levels up is BattleRig, so the whole rig is switched.
  // With fewer levels the camera's own node is.
  Node* rig = arm.Parent() ? arm.Parent()->Parent() : nullptr;
  (rig ? *rig : arm).SetActive(toBattle);
  sceneCamera->node.SetActive(!toBattle);
  battleCamera->node.SetTag(toBattle ? "MainCamera" : "Untagged");
  sceneCamera->node.SetTag(toBattle ? "Untagged" : "MainCamera");
}

void CameraTool::HideRender(Node& node, bool shown) {
  if (!node.Name().starts_with("guild_obj_302")) return;
  if (auto* renderer = node.Get<Renderer>()) renderer->SetEnabled(shown);
}

bool CameraTool::IsPointerOverUIObject(const Canvas& canvas, Vec2 screenPosition) {
  return !HitAll(screenPosition, canvas).empty();
}

// What stands between the camera and the player, or as far behind the camera.
std::vector<Renderer*> CameraTool::InTheWay() const {
  std::vector<Renderer*> found;
  // Without an active scene camera or a player the list is empty, and OnFrame then restores
  // everything.
  if (!sceneCamera || !sceneCamera->IsActive() || !mainPlayer) return found;
  const Vec3 eye = sceneCamera->node.Position(), way = mainPlayer->Position() - eye;
  // With the eye at 0 and the player at 10, the ray starts at -10 and runs for 20, ending at the
  // player.
  for (const RayHit& hit : CastAll({eye - way, Normalize(way)}, 2 * Length(way), 1 << layers::Occluders)) {
    if (auto* renderer = hit.node->Get<Renderer>()) {
      found.push_back(renderer);
    } else {
      Log::Error("Occlusion error {}", hit.node->Name());
    }
  }
  return found;
}

void CameraTool::OnFrame() {
  decltype(currentOcclusion) next;
  for (Renderer* renderer : InTheWay()) {
    // One already made glass moves over with its saved originals and is not saved anew, which
    // would keep the glass as its original.
    if (auto known = currentOcclusion.extract(*renderer)) {
      // A renderer hit twice in one frame is no longer in currentOcclusion the second time, so
      // next has to be asked as well.
      next.insert(std::move(known));
    } else if (!next.contains(*renderer)) {
      next.emplace(*renderer, renderer->Materials());
      renderer->SetMaterials(SeeThrough(renderer->Materials()));
    }
  }
  // What is left in the old map is no longer in the way. This has to come before the new map takes
  // its place, or those originals would be lost.
  RevertAll();
  currentOcclusion = std::move(next);
}

void CameraTool::RevertAll() {
  for (const auto& [renderer, materials] : currentOcclusion) {
    // The handle is empty if the renderer was destroyed while it was glass.
    if (renderer) renderer->SetMaterials(materials);
  }
  currentOcclusion.clear();
}

template ClassInfo& ClassInfo::Of<CameraTool>();
