#pragma once
#include "engine/sound/AudioClip.h"
#include "ui/events/PointerStates.h"

// Plays a short sound when the event that its template names reaches its node.
class UGUIPlaySound : public PointerStates {
 public:
  // The first and `Custom` wait for `Play`, to which a template binds its button.
  enum class Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, Custom, OnEnable, OnDisable };

  Setting<std::shared_ptr<AudioClip>> audioClip{this, "audioClip"};
  Setting<Trigger> trigger{this, "trigger"};
  Setting<float> volume{this, "volume", 1.f}, pitch{this, "pitch", 1.f};

  void Play();
  bool CanPlay() const;

  void OnHover(bool isOver) override { Follow(isOver, Trigger::OnMouseOver, Trigger::OnMouseOut); }
  void OnPress(bool isPressed) override { Follow(isPressed, Trigger::OnPress, Trigger::OnRelease); }
  void OnSelected(bool isSelected) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Follow(bool state, Trigger begins, Trigger ends);

  bool mIsOver = false;
};
extern template ClassInfo& ClassInfo::Of<UGUIPlaySound>();
