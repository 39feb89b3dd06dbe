/*
 * Looks after two kinds of shadow. For a simple one, spawned under its figure, just the figure is
 * remembered; those in `dictShadows` are nodes of their own, which are moved to their figures each
 * frame. A battle hides the latter and shows panels instead. Figures and shadows can vanish at any
 * time, so handles are tested before use.
 */
#include "render/lighting/ShadowManager.h"

#include "engine/cameras/Camera.h"
#include "engine/scenes/Scenes.h"
#include "engine/templates/Class.h"
#include "ui/widgets/Spawn.h"

static Class<ShadowManager> shadowManagerEntry{"ShadowManager"};

ShadowManager& ShadowManager::Instance() {
  return instance ? *instance : MakeNode("ShadowManager", Find("/GameMain")).Add<ShadowManager>();
}

Node* ShadowManager::LoadSimpleShadow(Node& character) {
  std::erase_if(fixedShadows, [](const auto& figure) { return !figure; });
  // Callers must expect null: for any type but `High`, and for a figure that is already listed.
  if (*shadowType != ShadowType::High || std::ranges::count(fixedShadows, Handle(&character))) return nullptr;
  fixedShadows.emplace_back(&character);
  return Spawn("restobundle/Prefab/SimpleShadow", character);
}

// Only forgets the figure; the spawned node is not touched here.
void ShadowManager::UnloadSimpleShadow(Node& character) { std::erase(fixedShadows, Handle(&character)); }

void ShadowManager::UnloadShadow(Node& character) {
  // Takes the entry out and yields its node in one step, so no entry is left for a destroyed
  // shadow.
  if (const auto entry = dictShadows.extract(&character)) Destroy(entry.mapped());
}

void ShadowManager::SetShown(Node& character, bool isShown) {
  const auto found = dictShadows.find(&character);
  if (found != dictShadows.end() && found->second) found->second->SetActive(isShown);
}

void ShadowManager::EnableRenderCamera() {
  for (const auto& [character, shadow] : dictShadows) {
    if (auto* camera = shadow ? shadow->GetBelow<Camera>() : nullptr) camera->SetEnabled(true);
  }
}

void ShadowManager::ShowPanels(bool inBattle, bool isShowRightPanel) {
  for (const auto& [character, shadow] : dictShadows) {
    // Leaving a battle shows every living shadow, even one that was hidden singly before.
    if (shadow) shadow->SetActive(!inBattle);
  }
  leftShadowPanel.SetActive(inBattle);
  centerShadowPanel.SetActive(inBattle);
  rightShaderPanel.SetActive(isShowRightPanel);
}

void ShadowManager::ResetRenderManagerTransform(const Node& battlefield) {
  node.SetPosition(battlefield.Position());
  node.SetRotation(battlefield.Rotation());
  // A world scale becomes a local one, so the sizes agree as long as nothing above this node is
  // scaled.
  node.SetLocalScale(battlefield.WorldScale());
}

// The light must hang directly below a root named like the scene, as in "/town/juese_light".
Node* ShadowManager::FindRealtimeLight() { return Find(fmt::format("/{}/{}", ActiveScene().name, LIGHT_NAME)); }

void ShadowManager::OnFrame() {
  for (const auto& [character, shadow] : dictShadows) {
    if (character && shadow) shadow->SetPosition(character->Position());
  }
}
