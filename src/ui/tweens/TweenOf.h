#pragma once
#include "ui/tweens/Tweener.h"

template <class V>
V Mix(const V& from, const V& to, float t) {  // beyond the ends too, where an easing overshoots
  return from * (1 - t) + to * t;
}

// The place of a widget counts from its anchors.
Vec3 PlaceOf(const Node& node, bool worldSpace);
void SetPlace(Node& node, bool worldSpace, const Vec3& value);
Quat MixAngles(const Vec3& from, const Vec3& to, float t, bool theShortestWay);  // else each angle for itself

// A tween from one value to another. Its class says which property it moves: `V Value()` and `void SetValue(V)`.
template <class Family, class Self, class V>
class TweenOf : public Family {
 public:
  using Property = V;
  Setting<V> from, to;

  static Self& Begin(Node& node, float duration, V target) {
    return Tweener::Begin<Self>(node, duration).Towards(target);
  }

  void SetStartToCurrentValue() override { from = This().Value(); }
  void SetEndToCurrentValue() override { to = This().Value(); }
  void SetCurrentValueToStart() { This().SetValue(*from); }
  void SetCurrentValueToEnd() { This().SetValue(*to); }
  void StopAt(const V& value) {  // tells nobody
    This().SetValue(value);
    this->SetEnabled(false);
  }

  void OnStart() override {
    if (Self::startsAtFrom && this->delay == 0) This().SetValue(*from);
    Family::OnStart();
  }

 protected:
  TweenOf(V start, V end) : from(this, "from", start), to(this, "to", end) {}
  Self& Towards(const V& target) {
    from = This().Value();
    to = target;
    this->SkipIfInstant();
    return This();
  }
  void OnUpdate(float at, bool) override { This().SetValue(Mix<V>(*from, *to, at)); }
  static constexpr bool startsAtFrom = false;

 private:
  Self& This() { return static_cast<Self&>(*this); }
};
