/*
 * Runs one slicing each time the component is enabled. The first frame that finds a character
 * builds the slicing system and starts its routine; later frames keep the character hidden, until
 * a delayed call reverts everything and switches the node off.
 */
#include "render/scene_art/effects/CharacterSlicerEffect.h"

static Class<CharacterSlicerEffect> characterSlicerEntry{"CharacterSlicerEffect"};

Node* CharacterSlicerEffect::Character() const {
  Node* above = &node;
  for (int level = 0; level < 3 && above; ++level) above = above->Parent();
  return above;
}

void CharacterSlicerEffect::OnFrame() {
  if (Node* character = m_hasInvokePlaying ? nullptr : Character()) {
    // A run that was cut off by disabling the component may still hold its system.
    EndRun();
    slicerSystem.emplace().Init(*EffectList, *character);
    PlaySliceEffect();
  }
  if (slicerSystem) slicerSystem->MakeSureHide();
}

void CharacterSlicerEffect::PlaySliceEffect() {
  if (!slicerSystem || std::exchange(m_hasInvokePlaying, true)) return;
  StopAll();
  Run(slicerSystem->Play());
  CallLater(RevertTime, {this, &CharacterSlicerEffect::CleanUp});
}

void CharacterSlicerEffect::CleanUp() {
  EndRun();
  m_hasInvokePlaying = false;
  node.SetActive(false);
}

void CharacterSlicerEffect::EndRun() {
  if (!slicerSystem) return;
  // The routine works on the system's own members, so it has to stop before the system is reset. A
  // pending CleanUp would otherwise cut the next run short.
  StopAll();
  CancelCalls();
  slicerSystem->Revert();
  slicerSystem.reset();
}
