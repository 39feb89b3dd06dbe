/*
 * Binds particle systems to skins of the model above them when enabled, and sets their surface to
 * null when disabled. One class picks the largest skin; the other looks skins up by name and
 * leaves a group alone if its name is not found.
 */
#include "render/effects/WrapSkinParticleSystem.h"

#include "engine/templates/Class.h"
#include "render/models/ModelRenderKit.h"

static Class<WrapSkinParticleSystem> wrapSkinEntry{"WrapSkinParticleSystem"};
static Class<WrapSkinParticleSystemEx> wrapNamedSkinEntry{"WrapSkinParticleSystemEx"};

void WrapSkinParticleSystem::OnEnable() {
  const auto* kit = node.GetAbove<ModelRenderKit>();
  if (!kit) return;
  auto skins = kit->Renderers();
  // Size is the squared diagonal of the bounds: 3 by 4 by 0 gives 25 and beats 4 by 2 by 2 with
  // 24.
  const auto largest = std::ranges::max_element(skins, {}, [](auto* skin) { return SqrLength(skin->Bounds().Size()); });
  if (largest != skins.end()) Bind(*largest);
}

void WrapSkinParticleSystem::Bind(SkinnedRenderer* skin) {
  for (const auto& particles : *ps) {
    if (particles) particles->SetSurface(skin);
  }
}

void WrapSkinParticleSystemEx::OnEnable() {
  const auto* kit = node.GetAbove<ModelRenderKit>();
  if (!kit) return;
  for (const auto& wrap : *info) {
    if (auto* skin = kit->GetRenderer(wrap.skinName)) Bind(wrap, skin);
  }
}

void WrapSkinParticleSystemEx::OnDisable() {
  for (const auto& wrap : *info) Bind(wrap, nullptr);
}

void WrapSkinParticleSystemEx::Bind(const WrapSkinInfo& wrap, SkinnedRenderer* skin) {
  for (const auto& particles : wrap.ps) {
    if (!particles) return;
    particles->SetSurface(skin);
  }
}
