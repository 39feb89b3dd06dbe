/*
 * Turns pointer and selection events into a scale tween on a target node, and switches an optional
 * particle node along with it. The six events differ only in factor and direction and meet in
 * Swell. It has SetUp measure the resting scale once and works out the swollen size from that, so
 * repeated presses don't add up.
 */
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "ui/tweens/UGUITweens.h"

// For templates: a button that swells and glows while it is pressed, hovered over or selected.
namespace {
class ButtonParticleTweenScale : public Component {
 public:
  void OnStart() override { SetUp(); }
  void OnDisable() override {
    // Before SetUp, mScale holds no measured size to go back to.
    if (!mStarted) return;
    if (auto* tween = Target().Get<UGUITweenScale>()) tween->StopAt(mScale);
  }

  void OnDown(PointerEvent&) override { Swell(true, pressed); }
  void OnUp(PointerEvent&) override { Swell(false, pressed); }
  void OnEnter(PointerEvent&) override { Swell(true, hover); }
  void OnExit(PointerEvent&) override { Swell(false, hover); }
  void OnSelect(PointerEvent&) override { Swell(true, hover); }
  void OnDeselect(PointerEvent&) override { Swell(false, hover); }

 private:
  Node& Target() { return tweenTarget ? *tweenTarget : node; }

  void SetUp() {
    // A second measurement could catch the node in mid-tween and take a swollen size for the
    // resting one.
    if (std::exchange(mStarted, true)) return;
    mScale = Target().LocalScale();
    if (particle) particle->SetActive(false);
  }

  void Swell(bool isOn, const Vec3& factor) {
    if (!Enabled()) return;
    SetUp();
    // A resting scale of 2 and a factor of 1.05 give 2.1; the way back leads to 2, whichever
    // factor was used.
    const Vec3 scale{mScale.x * factor.x, mScale.y * factor.y, mScale.z * factor.z};
    UGUITweenScale::Begin(Target(), duration, isOn ? scale : mScale).method = Tweener::Method::EaseInOut;
    if (particle) particle->SetActive(isOn);
  }

  Maybe<Node> particle{this, "particle"}, tweenTarget{this, "tweenTarget"};
  Setting<Vec3> hover{this, "hover", {1.05f, 1.05f, 1.05f}}, pressed{this, "pressed", {1.05f, 1.05f, 1.05f}};
  Setting<float> duration{this, "duration", 0.2f};
  Vec3 mScale;
  bool mStarted = false;
};

const Class<ButtonParticleTweenScale> buttonParticleTweenScaleEntry{"ButtonParticleTweenScale"};
}
