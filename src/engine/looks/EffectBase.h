#pragma once
#include "base/Callbacks.h"
#include "engine/looks/Renderer.h"

// What the effects of the particle kit have in common: their own clock and timer, a notice at the end, and materials
// that go with the effect.
class EffectBase : public Component {
 public:
  virtual int GetAnimationState() { return -1; }  // 1 running, 0 ended, -1 endless
  virtual void OnUpdateEffectSpeed(float /*rate*/, bool /*runtime*/) {}
  virtual void OnResetEffectSpeed(float /*rate*/, bool /*runtime*/) {}
  virtual void OnUpdateToolData() {}
  virtual void ResetStage() { timer.reset(); }
  virtual void ResetAnimation() {}

  Callbacks<EffectBase&> onEnd;

  void OnDestroy() override { owned.clear(); }

 protected:
  static float EngineTime();   // the kit's clock
  static float SmoothDelta();  // a frame's length without its jumps

  void StartTimer() { timer = EngineTime(); }
  bool IsTimerStarted() const { return timer.has_value(); }
  float TimerTime() const { return timer ? EngineTime() - *timer : 0; }
  float TimerDelta() const;

  void Own(std::shared_ptr<Material> material) { owned.push_back(std::move(material)); }
  void End() { onEnd(*this); }

 private:
  std::optional<float> timer;
  std::vector<std::shared_ptr<Material>> owned;
};
