#include "ui/buttons/UGUIButtonPoses.h"

static Class<UGUIButtonOffset> offset{"UGUIButtonOffset"};
static Class<UGUIButtonRotation> rotation{"UGUIButtonRotation"};
static Class<UGUIButtonScale> scale{"UGUIButtonScale"};

Vec3 UGUIButtonOffset::PoseOf(const Node& target) const {  // as its tween counts
  return target.rect ? target.rect->Anchored3D() : target.LocalPosition();
}

void UGUIButtonOffset::OnPress(bool isPressed) {
  mPressed = isPressed;
  UGUIButtonPose::OnPress(isPressed);
}

void UGUIButtonOffset::OnDragOver() {
  if (mPressed) MoveTo(Changed(Rest(), hover));
}

void UGUIButtonOffset::OnDragOut() {
  if (mPressed) MoveTo(Rest());
}

Vec3 UGUIButtonRotation::Changed(const Vec3& pose, const Vec3& by) const {
  return (Quat::Euler(pose) * Quat::Euler(by)).ToEuler();
}

UGUITweenRotation& UGUIButtonRotation::MoveTo(Vec3 pose) {
  auto& tween = UGUIButtonPose::MoveTo(pose);
  tween.quaternionLerp = true;  // else a tilt of -5 degrees would be a turn of 355
  return tween;
}

template ClassInfo& ClassInfo::Of<UGUIButtonOffset>();
template ClassInfo& ClassInfo::Of<UGUIButtonRotation>();
template ClassInfo& ClassInfo::Of<UGUIButtonScale>();
