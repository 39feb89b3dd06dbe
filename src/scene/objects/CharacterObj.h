#pragma once
#include "scene/objects/VisualObj.h"

class ModelRenderKit;

// An object whose model acts out its states.
class CharacterObj : public VisualObj {
 public:
  void SetModel(bool show) { SelfVisible = show; }
  ModelRenderKit* GetModelRenderKit() const;  // none without a model

  void PlayAnimation(std::string_view name);           // until its states ask for another one
  float GetAnimatonTime(std::string_view name) const;  // 0 without such an animation, or a model
  void SetAnimationSpeed(float speed);
  void ChangeIdleStateAnimator(std::string_view name) { idleAnimation = name.empty() ? "stand" : name; }

  void SwitchRotaState(bool on, const Vec3& degreesPerSecond);  // spins on the spot
  void BecomeHost() override;

 protected:
  virtual std::string_view WantedAnimation() const;
  void Update(float seconds) override;
  void RefreshView(float seconds) override;
  void OnModelLoaded(Node& loaded) override;

 private:
  std::string idleAnimation = "stand";
  std::string actedAnimation;  // what its states asked for last
  float animationSpeed = 1;
  Vec3 spin;
};
