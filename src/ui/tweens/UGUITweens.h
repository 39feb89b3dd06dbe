#pragma once
#include "engine/animation/BezierPath.h"
#include "engine/layout/Canvas.h"
#include "ui/tweens/TweenOf.h"
#include "ui/tweens/UGUITweener.h"

class AudioSource;
class Image;

// Each begins with (node, duration, target), from where the property is.

template <class Self, class V>
using UGUITweenOf = TweenOf<UGUITweener, Self, V>;

class UGUITweenPosition : public UGUITweenOf<UGUITweenPosition, Vec3> {  // of a widget, from its anchors
 public:
  static constexpr bool startsAtFrom = true;
  Setting<bool> worldSpace{this, "worldSpace"};

  UGUITweenPosition() : TweenOf({}, {}) {}
  using TweenOf::Begin;
  static UGUITweenPosition& Begin(Node& node, float duration, Vec3 target, bool worldSpace);
  Vec3 Value() const;
  void SetValue(const Vec3& value);
};

class UGUITweenRotation : public UGUITweenOf<UGUITweenRotation, Vec3> {  // in degrees; never overshoots
 public:
  static constexpr bool startsAtFrom = true;
  Setting<bool> quaternionLerp{this, "quaternionLerp"};  // the shortest way, not each angle for itself

  UGUITweenRotation() : TweenOf({}, {}) {}
  using TweenOf::Begin;
  template <std::same_as<Quat> Q>  // so that three numbers in braces stay angles
  static UGUITweenRotation& Begin(Node& node, float duration, const Q& target) {
    return Begin(node, duration, target.ToEuler());
  }
  Vec3 Value() const { return node.LocalEuler(); }
  void SetValue(const Vec3& value) { node.SetLocalEuler(value); }

 protected:
  void OnUpdate(float at, bool isFinished) override;
};

class UGUITweenScale : public UGUITweenOf<UGUITweenScale, Vec3> {
 public:
  static constexpr bool startsAtFrom = true;
  UGUITweenScale() : TweenOf(Vec3::one, Vec3::one) {}
  Vec3 Value() const { return node.LocalScale(); }
  void SetValue(const Vec3& value) { node.SetLocalScale(value); }
};

class UGUITweenAlpha : public UGUITweenOf<UGUITweenAlpha, float> {  // of all below
 public:
  static constexpr bool startsAtFrom = true;
  UGUITweenAlpha() : TweenOf(1, 1) {}
  float Value() const { return Group().Alpha(); }
  void SetValue(float value) { Group().SetAlpha(Clamp01(value)); }

  void OnCreate() override { Group(); }

 protected:
  void OnUpdate(float at, bool) override { SetValue(Lerp(*from, *to, at)); }

 private:
  CanvasGroup& Group() const { return Cached(group) ? *group : node.Add<CanvasGroup>(); }
  mutable Handle<CanvasGroup> group;
};

class UGUITweenColor : public UGUITweenOf<UGUITweenColor, Color> {  // of what the node shows, else of a widget below
 public:
  UGUITweenColor() : TweenOf(Color::white, Color::white) {}
  Color Value() const;
  void SetValue(const Color& value);

 protected:
  void OnUpdate(float at, bool) override { SetValue(Lerp(*from, *to, at)); }

 private:
  mutable Handle<Graphic> widget;
};

// These four keep to whole units.
class UGUITweenX : public UGUITweenOf<UGUITweenX, float> {
 public:
  static constexpr bool startsAtFrom = true;
  UGUITweenX() : TweenOf(0, 0) {}
  float Value() const;
  void SetValue(float value);
};
class UGUITweenY : public UGUITweenOf<UGUITweenY, float> {
 public:
  static constexpr bool startsAtFrom = true;
  UGUITweenY() : TweenOf(0, 0) {}
  float Value() const;
  void SetValue(float value);
};
class UGUITweenWidth : public UGUITweenOf<UGUITweenWidth, float> {
 public:
  UGUITweenWidth() : TweenOf(100, 100) {}
  float Value() const;
  void SetValue(float value);
};
class UGUITweenHeight : public UGUITweenOf<UGUITweenHeight, float> {
 public:
  UGUITweenHeight() : TweenOf(100, 100) {}
  float Value() const;
  void SetValue(float value);
};

class UGUITweenFillAmount : public UGUITweenOf<UGUITweenFillAmount, float> {
 public:
  UGUITweenFillAmount() : TweenOf(0, 1) {}
  float Value() const;
  void SetValue(float value);

 private:
  mutable Handle<Image> image;
};

class UGUITweenVolume : public UGUITweenOf<UGUITweenVolume, float> {  // switches the source on and off
 public:
  UGUITweenVolume() : TweenOf(1, 1) {}
  static UGUITweenVolume& Begin(Node& node, float duration, float target);
  float Value();
  void SetValue(float value);

 private:
  AudioSource* Source();
};

class UGUITweenFOV : public UGUITweenOf<UGUITweenFOV, float> {
 public:
  UGUITweenFOV() : TweenOf(45, 45) {}
  float Value() const;
  void SetValue(float value);
};
class UGUITweenOrthoSize : public UGUITweenOf<UGUITweenOrthoSize, float> {
 public:
  UGUITweenOrthoSize() : TweenOf(1, 1) {}
  float Value() const;
  void SetValue(float value);
};

// A number for whoever asks for it.
class UGUITweenValue : public UGUITweenOf<UGUITweenValue, float> {
 public:
  using Update = Callback<void(UGUITweenValue& tween, float value)>;

  UGUITweenValue() : TweenOf(0, 1) {}
  // Callbacks of earlier calls on the same node stay.
  static UGUITweenValue& Begin(Node& node, float duration, float from, float to, Update onUpdate);
  float Value() const { return value; }
  void SetValue(float newValue) { value = newValue; }

  Callbacks<UGUITweenValue&, float> onUpdate;
  Any Args;  // for the callbacks

 protected:
  void OnUpdate(float at, bool isFinished) override;

 private:
  float value = 0;
};

// The whole pose, towards that of another node, which may move.
class UGUITweenTransform : public UGUITweener {
 public:
  Maybe<Node> from{this, "from"}, to{this, "to"};  // without `from`: the pose that it began with
  Setting<bool> parentWhenFinished{this, "parentWhenFinished"};

  static UGUITweenTransform& Begin(Node& node, float duration, Node* to) { return Begin(node, duration, nullptr, to); }
  static UGUITweenTransform& Begin(Node& node, float duration, Node* from, Node* to);
  void InternalReset() { start.reset(); }

 protected:
  void OnUpdate(float at, bool isFinished) override;

 private:
  struct Pose {
    Vec3 position;
    Quat rotation;
    Vec3 scale;
  };
  static Pose Of(const Node& node) { return {node.Position(), node.Rotation(), node.LocalScale()}; }
  std::optional<Pose> start;
};

// Along a path.
class UGUITweenBezier : public UGUITweener {
 public:
  Maybe<BezierPath> path{this, "path"};
  Setting<bool> worldSpace{this, "worldSpace", true};

  static UGUITweenBezier& Begin(Node& node, float duration, BezierPath& path, bool worldSpace = true);

 protected:
  void OnUpdate(float at, bool isFinished) override;
};
