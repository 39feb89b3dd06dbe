/*
 * Swaps the materials below a model for transparent copies whose alpha pulses every frame. Begin
 * notes each renderer it changes with its old and new material, OnFrame colours the copies, and
 * End uses the same list to undo the swap.
 */
#include "features/home_land/decorations/PreviewLook.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "render/pipeline/RenderDepth.h"
#include "render/tools/ShaderLoadHelper.h"
#include "tables/TableConfig.h"

static Class<PreviewLook> previewLookEntry{"PreviewLook"};

void PreviewLook::Begin(Node& model) {
  // Gives an earlier model its materials back, so that the list holds one model at a time.
  End();
  const auto ghostly = ShaderLoadHelper::FindOrBuiltIn("halvoran/ZWriteCullBackTransparent");
  if (!ghostly) return;
  for (Renderer* renderer : model.GetAllBelow<Renderer>(true)) {
    for (Component* depth : {static_cast<Component*>(renderer->node.Get<RenderDepth>()),
                             static_cast<Component*>(renderer->node.Get<RenderGameObjetVisible>())}) {
      if (depth) Destroy(depth);  // one sees through it
    }
    const auto own = renderer->SharedMaterial();
    // Renderers with another shader keep their look, while those without a material get a ghost as
    // well.
    if (own && (!own->Shader() || own->Shader()->FullName() != "halvoran/Diffuse")) continue;
    const auto ghost =
        own ? std::make_shared<Material>(*own) : std::make_shared<Material>();  // without one: the same look
    ghost->SetShader(ghostly);
    ghost->SetNumber("_Cutoff", 0);
    renderer->SetSharedMaterial(ghost);
    changed.push_back({renderer, own, ghost});
  }
  OnFrame();
}

void PreviewLook::End() {
  for (const Changed& one : changed) {
    // A renderer that is gone, or was given another material since, is left alone.
    if (one.renderer && one.renderer->SharedMaterial() == one.ghost) one.renderer->SetSharedMaterial(one.own);
  }
  changed.clear();
}

void PreviewLook::OnFrame() {
  static const PropertyId color = "_Color";
  // The alpha swings by 0.2 to either side of homeBuildingAlpha.
  const float pulse = 0.2f * std::sin(3 * static_cast<float>(TheClock().time));
  for (const Changed& one : changed) one.ghost->SetColor(color, {1, 1, 1, TableConfig::homeBuildingAlpha + pulse});
}
