#pragma once
#include "ui/events/PointerStates.h"
#include "ui/tweens/UGUITweens.h"

// Moves its target away from its pose at rest while a pointer is over it or presses it, by a tween of that class.
template <class Tween>
class UGUIButtonPose : public PointerStates {
 public:
  Maybe<Node> tweenTarget{this, "tweenTarget"};  // else its own node
  Setting<Vec3> hover, pressed;
  Setting<float> duration{this, "duration", 0.2f};

  void OnHover(bool isOver) override {
    if (Enabled()) MoveTo(isOver ? Changed(Rest(), hover) : Rest());
  }
  void OnPress(bool isPressed) override {
    if (Enabled()) MoveTo(isPressed ? Changed(Rest(), pressed) : Rest());
  }

  void OnStart() override { Rest(); }
  void OnDisable() override {  // what is hidden in the middle of a press comes back at rest
    if (auto* tween = rest && tweenTarget ? tweenTarget->template Get<Tween>() : nullptr) tween->StopAt(*rest);
  }

 protected:
  UGUIButtonPose(Vec3 byHover, Vec3 byPress) : hover(this, "hover", byHover), pressed(this, "pressed", byPress) {}
  virtual Vec3 PoseOf(const Node& target) const = 0;
  virtual Vec3 Changed(const Vec3& pose, const Vec3& by) const = 0;

  Vec3 Rest() {
    if (!tweenTarget) tweenTarget = &node;
    if (!rest) rest = PoseOf(*tweenTarget);
    return *rest;
  }
  virtual Tween& MoveTo(Vec3 pose) {
    Tween& tween = Tween::Begin(*tweenTarget, duration, pose);
    tween.method = EaseMethod::EaseInOut;
    return tween;
  }

 private:
  std::optional<Vec3> rest;
};

class UGUIButtonOffset : public UGUIButtonPose<UGUITweenPosition> {
 public:
  UGUIButtonOffset() : UGUIButtonPose({}, {2, -2, 0}) {}
  void OnPress(bool isPressed) override;
  void OnDragOver();
  void OnDragOut();
  void OnDrop(PointerEvent&) override { OnDragOver(); }

 private:
  Vec3 PoseOf(const Node& target) const override;
  Vec3 Changed(const Vec3& pose, const Vec3& by) const override { return pose + by; }

  bool mPressed = false;
};
extern template ClassInfo& ClassInfo::Of<UGUIButtonOffset>();

class UGUIButtonRotation : public UGUIButtonPose<UGUITweenRotation> {
 public:
  UGUIButtonRotation() : UGUIButtonPose({}, {}) {}

 private:
  Vec3 PoseOf(const Node& target) const override { return target.LocalEuler(); }
  Vec3 Changed(const Vec3& pose, const Vec3& by) const override;
  UGUITweenRotation& MoveTo(Vec3 pose) override;
};
extern template ClassInfo& ClassInfo::Of<UGUIButtonRotation>();

class UGUIButtonScale : public UGUIButtonPose<UGUITweenScale> {
 public:
  UGUIButtonScale() : UGUIButtonPose(Vec3::one * 1.05f, Vec3::one * 1.05f) {}

 private:
  Vec3 PoseOf(const Node& target) const override { return target.LocalScale(); }
  Vec3 Changed(const Vec3& pose, const Vec3& by) const override { return pose * by; }
};
extern template ClassInfo& ClassInfo::Of<UGUIButtonScale>();
