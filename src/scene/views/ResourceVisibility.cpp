/*
 * Fades a model by giving its materials a transparent shader and moving one number on them frame
 * by frame. SetData must come first, as it records the renderers and their usual materials;
 * Transparent starts the fade, OnFrame carries it on, and Restore puts the recorded materials
 * back.
 */
#include "scene/views/ResourceVisibility.h"

#include "base/Clock.h"
#include "engine/looks/Material.h"
#include "engine/looks/MeshRenderer.h"
#include "render/tools/ShaderLoadHelper.h"

static constexpr const char* transparentValueName = "_TransparentValue";

std::shared_ptr<Shader> ResourceVisibility::GetTransparentShader() {
  return ShaderLoadHelper::FindOrBuiltIn("halvoran/QM_ToonNormalTransparent_SideLight");
}

void ResourceVisibility::SetData(Node& model) {
  allRenderes.clear();
  for (MeshRenderer* renderer : model.GetAllBelow<MeshRenderer>(true)) {
    allRenderes.push_back({renderer, renderer->SharedMaterials()});
  }
}

void ResourceVisibility::Transparent(float from, float target, float seconds, VisibilityEnd callback) {
  // Only materials left from an earlier fade take the value here; without one the list is empty
  // and nothing changes.
  if (seconds == 0) return SetTransparentValue(target);
  cachedMaterials.clear();
  for (const auto& [renderer, usual] : allRenderes) {
    if (!renderer) continue;
    const auto material = renderer->Material() ? renderer->Material() : std::make_shared<Material>();
    material->SetShader(GetTransparentShader());
    if (usual.empty()) renderer->SetMaterial(material);
    cachedMaterials.push_back(material);
  }
  fromValue = from;
  targetValue = target;
  duration = seconds;
  passTime = 0;
  isInProcess = true;
  EndAction = std::move(callback);
  SetTransparentValue(from);
}

void ResourceVisibility::Restore() {
  isInProcess = false;
  // Emptying the list makes a second Restore do nothing, and a model that never faded keeps its
  // materials untouched.
  if (std::exchange(cachedMaterials, {}).empty()) return;
  for (const auto& [renderer, usual] : allRenderes) {
    if (renderer) renderer->SetSharedMaterials(usual);
  }
}

float ResourceVisibility::TransparentValue() const {
  return cachedMaterials.empty() ? 0 : cachedMaterials.front()->Number(transparentValueName);
}

void ResourceVisibility::SetTransparentValue(float value) {
  for (const auto& material : cachedMaterials) material->SetNumber(transparentValueName, value);
}

void ResourceVisibility::OnFrame() {
  if (!isInProcess) return;
  passTime += TheClock().delta;
  // From 0 to 1 over 2 seconds, the value after half a second is 0.25.
  if (passTime <= duration) return SetTransparentValue(std::lerp(fromValue, targetValue, passTime / duration));
  SetTransparentValue(targetValue);
  isInProcess = false;
  // The callback is moved out after the flag is cleared, so it may itself start a new fade without
  // losing that fade's callback.
  std::exchange(EndAction, {})();
}
