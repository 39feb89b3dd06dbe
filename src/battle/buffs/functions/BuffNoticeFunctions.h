/*
 * Declares functions that act only on mount. Their other hooks stay the empty ones of the base and
 * their durations stay 0, so the battle is not asked to wait for them.
 */
#pragma once
#include "battle/buffs/IBuffFunction.h"

// Buffs that let the player know of their coming.

class PopupInfoBuffFunction : public BuffFunctionOf<BuffFunctionType::PopupInfo> {
 public:
  void OnBuffMount() override;
};

class BuffFeatureEffectFunction : public BuffFunctionOf<BuffFunctionType::FeatureEffect> {
 public:
  void OnBuffMount() override;
};

class BuffPlayAudioFunction : public BuffFunctionOf<BuffFunctionType::PlayAudio> {
 public:
  void OnBuffMount() override;
};

class BuffToughnessShieldFunction : public BuffFunctionOf<BuffFunctionType::ToughnessShield> {
 public:
  void OnBuffMount() override;
};
