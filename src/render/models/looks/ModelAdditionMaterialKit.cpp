/*
 * Appends materials behind a renderer's first one and remembers the renderers it touched, so that
 * UnInitialize can cut them back to that first material.
 */
#include "render/models/looks/ModelAdditionMaterialKit.h"

void ModelAdditionMaterialKit::UnInitialize() {
  // The member is emptied first because ResetMaterial erases from it, which would break a loop
  // over the member itself.
  for (const auto& renderer : std::exchange(opertaedRenders, {})) {
    if (renderer) ResetMaterial(*renderer);
  }
}

void ModelAdditionMaterialKit::AddMaterial(std::shared_ptr<Material> mt, SkinnedRenderer& render) {
  auto materials = render.SharedMaterials();
  materials.push_back(std::move(mt));
  render.SetSharedMaterials(std::move(materials));
  opertaedRenders.emplace_back(render);
}

bool ModelAdditionMaterialKit::HasMaterial(const Material& mt, const SkinnedRenderer& render) const {
  return std::ranges::any_of(render.SharedMaterials() | std::views::drop(1),
                             [&](const auto& added) { return added && added->name == mt.name; });
}

void ModelAdditionMaterialKit::ResetMaterial(SkinnedRenderer& render) {
  render.SetSharedMaterials({render.SharedMaterial()});
  // Removes all entries of the renderer, since AddMaterial lists it once per call.
  std::erase(opertaedRenders, &render);
}
