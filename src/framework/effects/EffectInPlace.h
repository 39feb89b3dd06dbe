#pragma once
#include <memory>

// What plays in one place, an effect of either manager: the next takes the place of the one that still plays.
//   clouds = effects.PlayEffectImmediate(SecretPlaceFight_Clound, cloudRoot);
template <class Effect>
class EffectInPlace {
 public:
  void operator=(std::shared_ptr<Effect> next) {
    if (playing) playing->Clear();
    playing = std::move(next);
  }
  void Clear() { *this = nullptr; }

 private:
  std::shared_ptr<Effect> playing;
};
