#pragma once
#include "base/Callbacks.h"
#include "render/tweeners/ArtTweener.h"
#include "ui/tweens/TweenOf.h"

class CanvasGroup;
class Material;

template <class Self, class V>
using ArtTweenOf = TweenOf<ArtTweener, Self, V>;

// Of the node's `CanvasGroup`, which it adds. Never overshoots.
class ArtTweenAlpha : public ArtTweenOf<ArtTweenAlpha, float> {
 public:
  static constexpr bool startsAtFrom = true;

  ArtTweenAlpha() : TweenOf(1, 1) {}
  float Value();
  void SetValue(float value);

 protected:
  void OnUpdate(float at, bool) override { SetValue(Lerp(from, to, at)); }

 private:
  CanvasGroup& Group();
  Handle<CanvasGroup> group;
};

// What tweens of a place share. A widget counts from its anchors, whatever `worldSpace` says.
template <class Self, class V>
class ArtTweenPlace : public ArtTweenOf<Self, V> {
 public:
  Setting<bool> worldSpace{this, "worldSpace"};

  ArtTweenPlace() : ArtTweenOf<Self, V>({}, {}) {}
  using ArtTweenOf<Self, V>::Begin;
  static Self& Begin(Node& node, float duration, V target, bool worldSpace) {
    auto& tween = Tweener::Begin<Self>(node, duration);
    tween.worldSpace = worldSpace;
    return tween.Towards(target);
  }
};

class ArtTweenPosition : public ArtTweenPlace<ArtTweenPosition, Vec3> {  // leaves the depth of a widget alone
 public:
  Vec3 Value() const;
  void SetValue(const Vec3& value);
};

template <int axis>
class ArtTweenAxis : public ArtTweenPlace<ArtTweenAxis<axis>, float> {
 public:
  float Value() const { return PlaceOf(this->node, this->worldSpace)[axis]; }
  void SetValue(float value) {
    Vec3 place = PlaceOf(this->node, this->worldSpace);
    place[axis] = value;
    SetPlace(this->node, this->worldSpace, place);
  }
};
using ArtTweenX = ArtTweenAxis<0>;
using ArtTweenY = ArtTweenAxis<1>;
using ArtTweenZ = ArtTweenAxis<2>;

class ArtTweenRotation : public ArtTweenOf<ArtTweenRotation, Vec3> {  // local, in degrees; never overshoots
 public:
  Setting<bool> quaternionLerp{this, "quaternionLerp"};  // the shortest way, not each angle for itself

  ArtTweenRotation() : TweenOf({}, {}) {}
  static ArtTweenRotation& Begin(Node& node, float duration, const Quat& rotation) {
    return TweenOf::Begin(node, duration, rotation.ToEuler());
  }
  Vec3 Value() const { return node.LocalEuler(); }
  void SetValue(const Vec3& value) { node.SetLocalEuler(value); }

 protected:
  void OnUpdate(float at, bool) override { node.SetLocalRotation(MixAngles(from, to, at, quaternionLerp)); }
};

class ArtTweenScale : public ArtTweenOf<ArtTweenScale, Vec3> {
 public:
  ArtTweenScale() : TweenOf(Vec3::one, Vec3::one) {}
  Vec3 Value() const { return node.LocalScale(); }
  void SetValue(const Vec3& value) { node.SetLocalScale(value); }
};

// A number of its own, which it reports at every step.
class ArtTweenValue : public ArtTweenOf<ArtTweenValue, float> {
 public:
  ArtTweenValue() : TweenOf(0, 1) {}
  // Callbacks of earlier calls on the same node stay, unless `SetUpdateEventNull` dropped them.
  static ArtTweenValue& Begin(Node& node, float duration, float from, float to, Callback<void(float)> onUpdate);
  float Value() const { return value; }
  void SetValue(float newValue) { value = newValue; }
  void SetUpdateEventNull() { onUpdate.Clear(); }

  Callbacks<float> onUpdate;

 protected:
  void OnUpdate(float at, bool isFinished) override;

 private:
  float value = 0;
};

// A number of a material, or of that of the node's image. It reports nothing.
class ArtTweenMetarialValue : public ArtTweenValue {
 public:
  Setting<std::string> materialValueKey{this, "materialValueKey"};
  Setting<std::shared_ptr<Material>> targetMaterial{this, "targetMaterial"};

 protected:
  void OnUpdate(float at, bool isFinished) override;
};
