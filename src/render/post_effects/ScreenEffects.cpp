/*
 * Implements the screen effects that sit on a camera. Each `Draw` writes the current settings into
 * the material and blits, so values changed by a control or a fade show in the next picture.
 * `ScreenGrayColor` draws nothing itself: it finds or adds a `ScreenGrayScale` on its camera and
 * moves that one's values over time. `CoolMotionBlur` picks its values from a timeline, and copies
 * the picture where the timeline has none.
 */
#include "render/post_effects/ScreenEffects.h"

#include "base/Clock.h"
#include "data/common/DeviceMemory.h"
#include "data/settings/GameSettingData.h"
#include "engine/cameras/Camera.h"
#include "engine/templates/Class.h"
#include "startup/device/ShaderLODManager.h"

namespace {
// Scenes carry it, with its values; it has nothing to do.
struct ScreenGrayController : Component {
  Setting<Curve> grayCurve{this, "grayCurve"};
  Setting<bool> isOpaqueOnly{this, "isOpaqueOnly"};
  Setting<float> fade{this, "fade"}, brightness{this, "brightness"}, min{this, "min"}, max{this, "max"};
  Setting<std::shared_ptr<Shader>> grayScaleShader{this, "grayScaleShader"};
};

Class<ScreenGrayController> screenGrayControllerEntry{"ScreenGrayController"};
Class<VurevRadialBlur> radialBlurEntry{"VurevRadialBlur"};
Class<ScreenGrayScale> screenGrayScaleEntry{"ScreenGrayScale"};
Class<ScreenGrayColor> screenGrayColorEntry{
    "ScreenGrayColor",
    {{"StartProColor", &ScreenGrayColor::StartProColor}, {"ReverseColor", &ScreenGrayColor::ReverseColor}}};
Class<CoolMotionBlur> coolMotionBlurEntry{"CoolMotionBlur"};
Class<FisheyeEffect> fisheyeEffectEntry{"FisheyeEffect", {{"SetFov", &FisheyeEffect::SetFov}}};
}

void VurevRadialBlur::Draw(RenderTexture& from, RenderTexture& to, Material& material) {
  material.SetNumber("_BlurStrength", blurStrength);
  material.SetNumber("_BlurWidth", blurWidth);
  material.SetVector("_Center", {center->x, center->y, 0, 0});
  // The extra passes write back into `from`: 3 iterations are two passes in place and one into
  // `to`. Below 1 there is still one pass.
  for (int i = 1; i < iteration; ++i) Blit(from, from, &material);
  Blit(from, to, &material);
}

void ScreenGrayScale::Draw(RenderTexture& from, RenderTexture& to, Material& material) {
  material.SetNumber("_Fade", fade);
  material.SetNumber("_Brightness", brightness);
  material.SetColor("_GaryColor", garyColor);
  material.SetNumber("_Min", min);
  material.SetNumber("_Max", max);
  Blit(from, to, &material);
}

// Starts a fade in either direction from its beginning, even if one is running. The camera and its
// grey effect are kept once found; without them nothing starts.
void ScreenGrayColor::Begin(bool reverse) {
  if (!camera) camera = MainCamera();
  if (!ctrol && camera) ctrol = &camera->node.GetOrAdd<ScreenGrayScale>();
  if (!ctrol) return;
  ctrol->shader = grayScaleShader;
  ctrol->SetEnabled(true);
  curTime = 0;
  isStartProColor = true;
  isReverse = reverse;
  // Sets the first values at once, so no picture shows those left from an earlier fade.
  Show(0);
}

void ScreenGrayColor::Show(float progress) {
  // Backwards, a progress of 0.25 gives 0.75, so all three ranges run from their end to their
  // start.
  const float grey = isReverse ? 1 - progress : progress;
  ctrol->fade = std::lerp(*formValue, *toValue, grey);
  ctrol->max = std::lerp(*formMax, *toMax, grey);
  ctrol->min = std::lerp(*formMin, *toMin, grey);
  ctrol->garyColor = garyColor;
  ctrol->brightness = brightness;
}

void ScreenGrayColor::OnFrame() {
  if (!isStartProColor || !ctrol) return;
  // Stops the fade in the frame that reaches `proTime`, and then shows exactly 1, whatever the
  // frame overshot. A `proTime` of 0 ends at the first frame without being divided by.
  isStartProColor = (curTime += TheClock().delta) < proTime;
  Show(isStartProColor ? curTime / proTime : 1);
}

void ScreenGrayColor::OnDisable() {
  if (ctrol) ctrol->SetEnabled(false);
}

void CoolMotionBlur::OnEnable() {
  enabledAt = TheClock().unscaledTime;
  // Switches itself off right away on devices with little memory or where the settings forbid
  // blur.
  if (CommonMethod::IsLowMemoryDevice() || !PerformanceSettings().enabledBlur) SetEnabled(false);
}

void CoolMotionBlur::Draw(RenderTexture& from, RenderTexture& to, Material& own) {
  // Subtracted as doubles before narrowing, so a long running time costs no precision.
  const float timeline = float(TheClock().unscaledTime - enabledAt);
  // The end is exclusive, so stretches that touch do not overlap. A match also means that the end
  // lies after the start, so the division below is never by zero.
  const auto now = std::ranges::find_if(
      *nodes, [&](const EffectNode& each) { return each.startTime <= timeline && timeline < each.endTime; });
  if (now == nodes->end() || now->distance.keys.empty() || now->strength.keys.empty()) return Blit(from, to);
  // In a stretch from 2 to 4 seconds, 2.5 gives 0.25.
  const float part = (timeline - now->startTime) / (now->endTime - now->startTime);
  // Without a curve the centre stays in the middle of the screen.
  const auto centerOn = [&](const Curve& curve) { return curve.keys.empty() ? 0.5f : curve.At(part); };
  Material& material = *screenMat ? **screenMat : own;
  material.SetVector("_Center", {centerOn(now->centerX), centerOn(now->centerY), 0, 0});
  material.SetNumber("_SampleDist", now->distance.At(part) * now->distanceMult);
  material.SetNumber("_Strength", now->strength.At(part) * now->strenghtMult);
  Blit(from, to, &material);
}

void FisheyeEffect::OnCreate() {
  if (auto own = Shader::Find(shaderName)) ShaderLODManager::Instance().AdpateShader(std::move(own));
}

void FisheyeEffect::SetFov(float value) {
  // With `ToFov` 80, a value of 0.5 gives 70. The result is rounded down to whole degrees, and the
  // value is not limited to 0 to 1.
  if (auto* camera = node.Get<Camera>()) camera->SetFov(std::floor((ToFov - 60) * value + 60));
}

void FisheyeEffect::Draw(RenderTexture& from, RenderTexture& to, Material& material) {
  constexpr float unit = 80.f / 512;
  // The horizontal strength grows with the aspect ratio: at 1920x1080, 0.05 becomes about 0.0139
  // across and 0.0078 down.
  const float x = strengthX * float(from.width) / float(from.height) * unit, y = strengthY * unit;
  material.SetVector("intensity", {x, y, x, y});
  Blit(from, to, &material);
}
