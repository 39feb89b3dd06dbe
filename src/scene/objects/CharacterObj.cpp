/*
 * Keeps the animation of a model in step with the states of its object. RefreshView compares the
 * wanted animation with `actedAnimation` and plays it on a change. Clearing that name, as happens
 * when the model is hidden or newly loaded, makes the next refresh start it again.
 */
#include "scene/objects/CharacterObj.h"

#include "base/maths/Maths.h"
#include "engine/animation/Animator.h"
#include "render/cameras/CameraAnimHandler.h"
#include "render/cameras/CameraTools.h"

ModelRenderKit* CharacterObj::GetModelRenderKit() const { return model.GetModelRenderKit(); }

void CharacterObj::PlayAnimation(std::string_view name) {
  // This notes what the states want, not `name`. RefreshView thus sees no change and lets `name`
  // play until the states want something else.
  actedAnimation = WantedAnimation();
  model.Play(name);
}

float CharacterObj::GetAnimatonTime(std::string_view name) const {
  const Animator* animator = model.GetAnimator();
  return animator ? animator->ClipLength(name) : 0;
}

void CharacterObj::SetAnimationSpeed(float speed) {
  animationSpeed = speed;
  if (Animator* animator = model.GetAnimator()) animator->SetSpeed(speed);
}

void CharacterObj::SwitchRotaState(bool on, const Vec3& degreesPerSecond) { spin = on ? degreesPerSecond : Vec3(); }

void CharacterObj::BecomeHost() {
  VisualObj::BecomeHost();
  if (!CameraTools::Exists()) return;
  if (auto* camera = CameraTools::Instance().GetSceneCameraController()) CameraAnimHandler::Attach(*camera, Root());
}

std::string_view CharacterObj::WantedAnimation() const {
  const std::string_view acted = States().Animation();
  return acted.empty() ? idleAnimation : acted;
}

void CharacterObj::Update(float seconds) {
  VisualObj::Update(seconds);
  // The turn is about the object's own axes: 90 degrees per second over 0.5 seconds adds 45.
  if (spin != Vec3::zero) Root().SetLocalRotation(Root().LocalRotation() * Quat::Euler(spin * seconds));
}

void CharacterObj::RefreshView(float seconds) {
  VisualObj::RefreshView(seconds);
  if (!Model() || !Model()->Active()) return actedAnimation.clear();  // its animator begins anew when it is shown
  if (const auto wanted = WantedAnimation(); wanted != actedAnimation) PlayAnimation(wanted);
  // Repeating this lets a model that loads later take on the speed too.
  if (animationSpeed != 1) SetAnimationSpeed(animationSpeed);
}

void CharacterObj::OnModelLoaded(Node&) { actedAnimation.clear(); }
