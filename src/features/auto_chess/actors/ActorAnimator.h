#pragma once
#include "features/auto_chess/actors/ActorCmpt.h"

class Animator;

// Moves the model of an actor, if it has one that can move.
class ActorAnimator : public ActorCmpt {
 public:
  void SetIntParam(std::string_view name, int value) const;
  void SetBoolParam(std::string_view name, bool value) const { SetIntParam(name, value); }
  void SetTrigget(std::string_view name) const;
  void SetAnimCtrSpeed(float speed) const;
  void PlayAnimator(std::string_view aniName) const;
  void PlayCrossFade(std::string_view aniName, float transitionDuration, int layer, float normalizedTime) const;

 private:
  ::Animator* Model() const;
};
