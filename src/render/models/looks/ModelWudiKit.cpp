/*
 * Swaps a golden shader onto the renderers that are switched on at that moment, and puts the old
 * one back later. Gild stores each material's shader and keywords, and OnWuDiSwitchOff works from
 * that store and not from the current list of skins.
 */
#include "render/models/looks/ModelWudiKit.h"

#include "queries/TableHeroBlo.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"
#include "render/tools/ShaderLoadHelper.h"
#include "startup/device/ShaderLODManager.h"
#include "tables/TableFieldEffectFilter.h"

// The places, among the renderers that are on, of those that keep their own look.
static std::span<const int> SparedRenderers(const ModelRenderKit& kit) {
  const auto* filter = tableFieldEffectFilterDao.GetById(kit.modelId);
  if (!filter) return {};
  return kit.isHighQuality ? filter->highParam : filter->lowParam;
}

const SkinnedRenderers& ModelWudiKit::GetCurRenders() const {
  return modelRenderKit.GetModelFunction<ModelSkinRenderCtrl>()->curRenders;
}

std::shared_ptr<Shader> ModelWudiKit::GetWuDiShader() {
  const auto shader = ShaderLoadHelper::FindOrBuiltIn("halvoran/ToonNormalMaskSideLight");
  return shader ? ShaderLODManager::Instance().AdpateShader(shader) : nullptr;
}

void ModelWudiKit::OnWuDiSwitchOn() {
  // The flag is set even if no shader is found below, so IsEffecting still holds back fades for
  // the character.
  if (std::exchange(isWuDiShaderOn, true)) return;
  const auto shader = GetWuDiShader();
  if (!shader) return;
  const auto& renderers = GetCurRenders();
  const auto spared = SparedRenderers(modelRenderKit);
  // The index counts empty handles too, as the spared places refer to positions in the whole list.
  for (int i = 0; i < std::ssize(renderers); ++i) {
    if (renderers[i] && !std::ranges::count(spared, i)) Gild(*renderers[i], shader);
  }
  TintOutline();
}

void ModelWudiKit::Gild(SkinnedRenderer& renderer, const std::shared_ptr<Shader>& shader) {
  const auto material = renderer.Material();
  if (!material) return;
  // Stored before SetShader, or the golden shader would be recorded as the one to return to.
  before[renderer] = {material->Shader(), material->Keywords()};
  material->SetShader(shader);
  material->SetNumber("_SideAlpth", 0.5f);
  material->SetNumber("_Power", 3);
  material->SetNumber("_Intensity", 2);
  material->SetColor("_Color", Color32(255, 206, 0));
}

void ModelWudiKit::TintOutline() {
  constexpr int heroWithPaleOutline = 113030;
  if (modelRenderKit.modelId != TableHeroBlo::GetHeroDefaultModelId(heroWithPaleOutline)) return;
  const auto renderer = At(GetCurRenders(), modelRenderKit.isHighQuality ? 2 : 1);
  if (renderer && renderer->Material()) renderer->Material()->SetColor("_LineColor", {0.73f, 0.55f, 0.63f, 1});
}

// Also of skins that were switched off meanwhile, which would else come back golden.
void ModelWudiKit::OnWuDiSwitchOff() {
  isWuDiShaderOn = false;
  // The store is emptied as it is read, so a second call restores nothing.
  for (const auto& [renderer, was] : std::exchange(before, {})) {
    const auto material = renderer ? renderer->Material() : nullptr;
    if (!material) continue;
    material->SetShader(was.shader);
    // The set is copied because SetKeyword changes the material's keywords during the loop.
    for (const auto& keyword : auto(material->Keywords())) material->SetKeyword(keyword, false);
    for (const auto& keyword : was.keywords) material->SetKeyword(keyword, true);
  }
}
