/*
 * Small components that act while their effect lives. One runs a routine that drives the main
 * camera's radial blur along two curves, one jitters the camera's viewport for a while, and one
 * sets a renderer's sorting order at the start. The first two take the main camera when they are
 * enabled and, if disabled midway, put back what they changed.
 */
#include "base/Clock.h"
#include "base/Random.h"
#include "engine/cameras/Camera.h"
#include "engine/looks/Renderer.h"
#include "engine/templates/Class.h"
#include "render/post_effects/ScreenEffects.h"

// What the effect of a skill or a cutscene carries to act on the main camera.
namespace {
// Blurs once around its own place on the screen.
class VurevRadialBlurControl : public Component {
 public:
  void OnEnable() override {
    const Camera* camera = MainCamera();
    // Without a main camera, or without a blur on it, nothing is started.
    if (!(_radialBlur = camera ? camera->node.Get<VurevRadialBlur>() : nullptr)) return;
    // Keeps the blur off during the wait for `timeStart`.
    _radialBlur->SetEnabled(false);
    Run(Blur());
  }
  void OnDisable() override {
    // Switches off only a blur that this control has switched on. The routine ends through here as
    // well, so a later disabling does not touch the blur again.
    if (std::exchange(isBlurring, false) && _radialBlur) _radialBlur->SetEnabled(false);
  }

 private:
  Routine Blur() {
    co_await Seconds(timeStart);
    // `part` is the share of `duration` gone by: frames of 0.02 s with a duration of 1 add 0.02
    // each. Blur and camera are tested anew each round, as either may vanish between frames.
    for (float part = 0; part < 1 && _radialBlur && MainCamera(); part += TheClock().delta / duration) {
      // Worked out every frame, so the centre follows a moving node or camera.
      const Vec3 seen = MainCamera()->WorldToViewport(node.Position());
      _radialBlur->SetEnabled(isBlurring = true);
      _radialBlur->blurWidth = width * blurWidthCurve->At(part);
      _radialBlur->blurStrength = strength * blurStrengthCurve->At(part);
      _radialBlur->center = Vec2{seen.x, seen.y};
      co_await NextFrame();
    }
    OnDisable();
  }

  Setting<int> iteration{this, "iteration", 1};
  Setting<Curve> blurStrengthCurve{this, "blurStrengthCurve"}, blurWidthCurve{this, "blurWidthCurve"};
  Setting<float> strength{this, "strength", 500.f}, width{this, "width", 0.5f};
  Setting<float> timeStart{this, "timeStart"}, duration{this, "duration", 1.f};
  Handle<VurevRadialBlur> _radialBlur;
  bool isBlurring = false;
};

// Shakes the picture, once in its life.
class VurevShakeControl : public Component {
 public:
  void OnEnable() override { cam = MainCamera(); }
  void OnFrame() override {
    // Neither counter is reset on enabling, so a control disabled midway goes on from where it
    // stopped.
    if (!cam || end || (time += TheClock().delta) < StartTime) return;
    end = (shaken += TheClock().delta) >= shakeTime;
    // The last call has amplitude 0, which sets the viewport back to the full screen.
    shakeCamera(end ? 0 : *shakeRange);
  }
  void OnDisable() override {
    if (cam && shaken > 0 && !end) shakeCamera(0);
  }

 private:
  void shakeCamera(float shakeAmp) {
    // The range is in thousandths of the screen: 5 gives at most 0.005, about 10 pixels of 1920.
    const float most = shakeAmp / 1000;
    cam->SetViewport({Random::Float(-most, most), Random::Float(-most, most), 1, 1});
  }

  Setting<float> StartTime{this, "StartTime", 1.f}, shakeTime{this, "shakeTime", 1.f};
  Setting<float> shakeRange{this, "shakeRange", 5.f};
  Handle<Camera> cam;
  float time = 0, shaken = 0;
  bool end = false;
};

class VurevSortingObject : public Component {
 public:
  void OnStart() override {
    // Falls back to the renderer on its own node, and does nothing if there is none.
    if (Renderer* renderer = r ? r.Get() : node.Get<Renderer>()) renderer->SetOrder(sortIndex);
  }

 private:
  Maybe<Renderer> r{this, "r"};
  Setting<int> sortIndex{this, "sortIndex"}, curIndex{this, "curIndex"};
  Setting<bool> isAllowCustom{this, "isAllowCustom"};
};

Class<VurevRadialBlurControl> radialBlurControlEntry{"VurevRadialBlurControl"};
Class<VurevShakeControl> shakeControlEntry{"VurevShakeControl"};
Class<VurevSortingObject> sortingObjectEntry{"VurevSortingObject"};
}
