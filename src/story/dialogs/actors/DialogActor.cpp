/*
 * Shows an actor as a picture or a model, spawning the display once and reusing it for later
 * names. Models load over time, so focus and pause are remembered in the base class and applied
 * again when IsReady first finds the load complete. IsReady has to be asked repeatedly for that to
 * happen.
 */
#include "story/dialogs/actors/DialogActor.h"

#include "base/Parse.h"
#include "render/page_models/UIModelKit.h"
#include "story/dialogs/DialogUtils.h"
#include "tables/TableConfig.h"
#include "ui/pictures/TextureKit.h"
#include "ui/widgets/Spawn.h"

DialogActor* DialogActor::Make(DialogActorType type, Node& node) {
  switch (type) {
    case DialogActorType::Model: return &node.Add<DialogActor_Model>();
    case DialogActorType::Npc: return &node.Add<DialogActor_Npc>();
    case DialogActorType::Image: return &node.Add<DialogActor_Image>();
  }
  return nullptr;
}

void DialogActor::SetupActor(const std::string& name) {
  actorName = name;
  DoSetupActor();
}

void DialogActor::SetFocused(bool value) {
  isFocused = value;
  Tint(Shade());
}

void DialogActor::SetPaused(bool value) {
  paused = value;
  DoPause();
}

// Only the colours are darkened: a factor of 0.5 gives (0.5, 0.5, 0.5) with full opacity.
Color DialogActor::Shade() const {
  const float factor = isFocused ? 1 : TableConfig::DialogUnfocusedActorDarkFactor;
  return {factor, factor, factor, 1};
}

Node* DialogActor_Image::ActorObj() const { return textureKit ? &textureKit->node : nullptr; }

void DialogActor_Image::DoSetupActor() {
  if (!textureKit) textureKit = Spawn<TextureKit>("restobundle/Dialogs/Actors/DialogActor-Image", node);
  if (!textureKit) return;
  textureKit->SetTextureType(TextureType::None);
  textureKit->SetTexture(ActorName());
}

void DialogActor_Image::Tint(const Color& color) {
  if (RawImage* picture = textureKit ? textureKit->Picture() : nullptr) picture->SetColor(color);
}

Node* ModelDialogActorBase::ActorObj() const { return uiModelKit ? &uiModelKit->node : nullptr; }

void ModelDialogActorBase::DoSetupActor() {
  if (!uiModelKit) uiModelKit = Spawn<UIModelKit>(GetTemplatePath(), node);
  // With no kit or no such model there is nothing to wait for, so the actor counts as ready at
  // once.
  isReady = !uiModelKit || !SetupModel(*uiModelKit);
}

bool ModelDialogActorBase::IsReady() {
  if (isReady) return true;
  // A failed load also counts as ready, or whoever waits for it would wait forever.
  if (uiModelKit && !uiModelKit->LoadErrored()) {
    if (!uiModelKit->LoadComplete()) return false;
    // Pausing and tinting had no effect while the model was loading, so both are made up for here.
    DoPause();
    Tint(Shade());
  }
  return isReady = true;
}

void ModelDialogActorBase::Tint(const Color& color) {
  if (uiModelKit && uiModelKit->LoadComplete()) uiModelKit->SetModelTintColor(color);
}

void ModelDialogActorBase::DoPause() {
  if (uiModelKit && uiModelKit->LoadComplete()) uiModelKit->SetModelAnimatorActive(!Paused());
}

void ModelDialogActorBase::PlayAnim(const std::string& animName, AnimationLayer layer) {
  if (animName.empty()) return;
  // Noted even before the model is ready, when nothing is played yet; GetLastPlayedAnimName then
  // still gives the wanted name.
  lastAnimNames[layer] = animName;
  if (isReady && uiModelKit) uiModelKit->PlayAnimation(animName, true, layer);
}

bool DialogActor_Model::SetupModel(UIModelKit& kit) const {
  return DialogUtils::SetupUiModelKitForModel(kit, text::ParseOr(ActorName(), 0));
}
bool DialogActor_Npc::SetupModel(UIModelKit& kit) const {
  return DialogUtils::SetupUiModelKitForNpc(kit, text::ParseOr(ActorName(), 0));
}
