#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"
#include "ui/tweens/EaseFunction.h"

// The clockwork of a tween: a factor that runs from 0 to 1, eased and handed to the class below. The tweens of the UI
// and those of artists are two families on it, which never find each other's members.
class Tweener : public Component {
 public:
  using Method = EaseMethod;
  enum class Style { Once, Loop, PingPong };

  Setting<Method> method{this, "method"};
  Setting<Style> style{this, "style"};
  Setting<Curve> animationCurve{this, "animationCurve"};  // applied after the method
  Setting<bool> ignoreTimeScale{this, "ignoreTimeScale", true};
  Setting<float> delay{this, "delay"};
  Setting<float> duration{this, "duration", 1.f};
  Setting<bool> steeperCurves{this, "steeperCurves"};  // of the first three methods that ease
  Setting<int> tweenGroup{this, "tweenGroup"};

  void Play(bool forward = true);
  void PlayForward() { Play(true); }
  void PlayReverse() { Play(false); }
  void Toggle();
  void SetDirection(bool forward);  // and no step
  void ResetToBeginning();

  float AmountPerDelta();                       // of the way in a second, negative backwards
  float TweenFactor() const { return factor; }  // how much of the way is done
  void SetTweenFactor(float value) { factor = Clamp01(value); }
  void Sample(float at, bool isFinished);

  struct End {
    Handle<Tweener> tween;
    bool Done() const { return !tween || !tween->Enabled(); }
  };
  End Ended() { return {*this}; }

  virtual void SetStartToCurrentValue() {}
  virtual void SetEndToCurrentValue() {}

  // The tween of that class on the node, made where there is none but those of groups, set up anew and started.
  template <class T>
  static T& Begin(Node& node, float duration, float delay = 0, Method method = Method::Linear,
                  Style style = Style::Once) {
    const auto all = node.GetAll<T>();
    const auto free = std::ranges::find_if(all, [](T* tween) { return tween->tweenGroup == 0; });
    T& tween = free == all.end() ? node.Add<T>() : **free;
    tween.Restart(duration, delay, method, style);
    return tween;
  }
  // The same with its ends; one that is none stays as it was.
  template <class T>
  static T& Begin(Node& node, std::optional<typename T::Property> from, std::optional<typename T::Property> to,
                  float duration, float delay, Method method, Style style) {
    T& tween = Begin<T>(node, duration, delay, method, style);
    if (from) tween.from = *from;
    if (to) tween.to = *to;
    return tween;
  }

  void OnStart() override { Step(); }
  void OnFrame() override { Step(); }
  void OnDisable() override { isStarted = false; }

 protected:
  virtual void OnUpdate(float at, bool isFinished) = 0;
  virtual void OnRestart() {}
  virtual void OnFinished() {}
  void SkipIfInstant();  // one without a duration is at its end at once, and tells nobody

  // The component that is moved, looked for only until it is found.
  template <class T>
  T* Cached(Handle<T>& part) const {
    if (!part) part = node.Get<T>();
    return part;
  }

 private:
  bool isStarted = false;
  double startTime = 0;
  float lastDuration = 0, amountPerDelta = 1000, factor = 0;

  void Restart(float newDuration, float newDelay, Method newMethod, Style newStyle);
  void Step();
  void Turn();
  void Finish();
  float Eased(float at) const;
};
