#pragma once
#include "ui/tweens/UGUITweener.h"

template <class V>
V Mix(const V& from, const V& to, float t) {  // beyond the ends too, where an easing overshoots
  return from * (1 - t) + to * t;
}

// A tween from one value to another. Its class says which property it moves: `V Value()` and `void SetValue(V)`.
template <class Self, class V>
class UGUITweenOf : public UGUITweener {
 public:
  using Property = V;
  Setting<V> from, to;

  static Self& Begin(Node& node, float duration, V target) {
    return UGUITweener::Begin<Self>(node, duration).Towards(target);
  }

  void SetStartToCurrentValue() override { from = This().Value(); }
  void SetEndToCurrentValue() override { to = This().Value(); }
  void SetCurrentValueToStart() { This().SetValue(*from); }
  void SetCurrentValueToEnd() { This().SetValue(*to); }
  void StopAt(const V& value) {  // tells nobody
    This().SetValue(value);
    SetEnabled(false);
  }

  void OnStart() override {
    if (Self::startsAtFrom && delay == 0) This().SetValue(*from);
    UGUITweener::OnStart();
  }

 protected:
  UGUITweenOf(V start, V end) : from(this, "from", start), to(this, "to", end) {}
  Self& Towards(const V& target) {
    from = This().Value();
    to = target;
    SkipIfInstant();
    return This();
  }
  void OnUpdate(float at, bool) override { This().SetValue(Mix<V>(*from, *to, at)); }
  static constexpr bool startsAtFrom = false;

 private:
  Self& This() { return static_cast<Self&>(*this); }
};
