/*
 * Drives a model's opacity with one reusable value tween, whose updates reach
 * OnTransparentValueChange through OnTween. The first value below 1 swaps in the transparent
 * shader and later ones only set a material property, until a value of 1 hands the look back to
 * the material kit. Forced hiding works beside this by switching the renderers off, and while it
 * lasts a fade can only note that the model became solid.
 */
#include "render/models/looks/ModelTransparentKit.h"

#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/looks/ModelWudiKit.h"
#include "render/tools/ShaderLoadHelper.h"
#include "ui/tweens/UGUITweens.h"

constexpr float closeUpValue = 0.5f, closeUpSeconds = 0.3f;

// The tween goes too, or a pooled model would gather one with each use.
void ModelTransparentKit::UnInitialize() {
  if (tweenValue) tweenValue->SetEnabled(false);
  Destroy(std::exchange(tweenValue, nullptr).Get());
  DefaultTransparentValue = 1;
  for (auto* renderer : modelRenderKit.Renderers()) renderer->SetEnabled(true);
  isEffecting = IsBuffAddTransparenting = false;
}

void ModelTransparentKit::TransparentValue(float fromValue, float targetValue, float duration, const Curve& curve) {
  if (IsWudiShaderEffecting() || IsBuffAddTransparenting) return;
  // The handler is added only when the tween is made, as adding it for each fade would run OnTween
  // several times per update.
  if (!tweenValue) {
    tweenValue = modelRenderKit.node.Add<UGUITweenValue>();
    tweenValue->ignoreTimeScale = false;
    tweenValue->onUpdate.Add({this, &ModelTransparentKit::OnTween});
  }
  tweenValue->from = fromValue;
  tweenValue->to = targetValue;
  tweenValue->duration = duration;
  tweenValue->animationCurve = curve;
  tweenValue->ResetToBeginning();
  tweenValue->PlayForward();
}

void ModelTransparentKit::TransparentValue(float targetValue, float duration, const Curve& curve) {
  TransparentValue(GetTransparentValue(), targetValue, duration, curve);
}

void ModelTransparentKit::ResetTransparentValue() {
  if (IsBuffAddTransparenting || !tweenValue) return;
  tweenValue->SetEnabled(false);
  tweenValue->Sample(1, true);
}

float ModelTransparentKit::GetTransparentValue() const { return tweenValue ? tweenValue->Value() : 1; }

bool ModelTransparentKit::IsWudiShaderEffecting() const {
  const auto* invincible = modelRenderKit.GetModelFunction<ModelWudiKit>();
  return invincible && invincible->IsEffecting();
}

std::shared_ptr<Shader> ModelTransparentKit::GetTransparentShader() {
  return ShaderLoadHelper::FindOrBuiltIn("halvoran/QM_ToonNormalTransparent_SideLight");
}

void ModelTransparentKit::OnCloseCameraUp() {
  // The flag pairs this with OnCloseCameraOff, so a model that was already faded, and is left
  // alone here, is not brought to its default value there.
  if (isEffecting || isCloseCameraUp) return;
  TransparentValue(closeUpValue, closeUpSeconds);
  isCloseCameraUp = true;
}

void ModelTransparentKit::OnCloseCameraOff() {
  if (std::exchange(isCloseCameraUp, false)) TransparentValue(DefaultTransparentValue, closeUpSeconds);
}

void ModelTransparentKit::OnTransparentValueChange(float value) {
  static const PropertyId transparentValue = "_TransparentValue";
  // Solid is tested before the hidden state, so a fade-in that ends during a forced hide is still
  // noted by TurnSolid.
  if (value == 1) return TurnSolid();
  if (isForceHideing || value < 0 || value > 1) return;
  if (!std::exchange(isEffecting, true)) TurnTransparent();
  modelRenderKit.ChangeRenderMaterialArgs(transparentValue, value);
  // A value of 0 switches the renderers off entirely, and a later value above it turns them on
  // again.
  for (auto* renderer : modelRenderKit.Renderers()) renderer->SetEnabled(value != 0);
}

void ModelTransparentKit::TurnSolid() {
  // Cleared first, so that IsEffecting already answers false while the material kit handles the
  // change.
  isEffecting = false;
  modelRenderKit.GetModelMaterialKit()->OnMaterialChange();
  for (auto* renderer : modelRenderKit.Renderers()) {
    if (isForceHideing) {
      // Show will turn this renderer on; turning it on now would break the hiding.
      cachedRenderStatus[renderer] = true;
    } else {
      renderer->SetEnabled(true);
    }
  }
}

void ModelTransparentKit::TurnTransparent() {
  const auto shader = GetTransparentShader();
  for (auto* renderer : modelRenderKit.Renderers()) {
    modelRenderKit.GetModelMaterialKit()->ResetMaterial(*renderer);
    if (const auto material = renderer->Material(); material && shader) material->SetShader(shader);
  }
}

void ModelTransparentKit::ForceHide(bool isShow) {
  // Acts only on a change of state. A second hide would store every renderer as off, and Show
  // could then bring nothing back.
  if (isShow == isForceHideing) {
    if (isShow) {
      Show();
    } else {
      Hide();
    }
  }
}

// Here and below the fade's target serves as its progress: a fade-in is taken to its end, a fade-out to its start.
void ModelTransparentKit::Hide() {
  if (tweenValue && tweenValue->IsActive()) tweenValue->Sample(tweenValue->to, true);
  for (auto* renderer : modelRenderKit.Renderers()) {
    cachedRenderStatus[renderer] = renderer->Enabled();
    renderer->SetEnabled(false);
  }
  isForceHideing = true;
}

void ModelTransparentKit::Show() {
  for (const auto& [renderer, wasOn] : cachedRenderStatus) {
    if (renderer) renderer->SetEnabled(wasOn);
  }
  if (tweenValue && !tweenValue->IsActive()) tweenValue->Sample(tweenValue->to, true);
  isForceHideing = false;
}
