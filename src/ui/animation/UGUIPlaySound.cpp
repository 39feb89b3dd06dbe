#include "ui/animation/UGUIPlaySound.h"

#include "engine/widgets/Button.h"
#include "ui/UGUITools.h"

static Class<UGUIPlaySound> uGUIPlaySoundEntry{"UGUIPlaySound", {{"Play", &UGUIPlaySound::Play}}};

void UGUIPlaySound::Play() { UGUITools::PlaySound(audioClip, volume, pitch); }

bool UGUIPlaySound::CanPlay() const {
  const auto* button = node.Get<Button>();
  return Enabled() && (!button || button->IsActive());
}

void UGUIPlaySound::Follow(bool state, Trigger begins, Trigger ends) {
  if (trigger == begins && std::exchange(mIsOver, state) == state) return;
  if (CanPlay() && trigger == (state ? begins : ends)) Play();
}

void UGUIPlaySound::OnSelected(bool isSelected) {
  if (CanPlay()) OnHover(isSelected);
}

void UGUIPlaySound::OnEnable() {
  if (trigger == Trigger::OnEnable) Play();
}

void UGUIPlaySound::OnDisable() {
  mIsOver = false;  // what is hidden hears of no release
  if (trigger == Trigger::OnDisable) Play();
}

template ClassInfo& ClassInfo::Of<UGUIPlaySound>();
