/*
 * Shows a cloud of fog whose tint can jump or glide to a new colour. OnStart gives the mesh the
 * camera controller's texture and listens to the tweener; enabling and disabling report to that
 * controller, if there is one.
 */
#include "features/union_fight/views/UFBuffWarCloudEffect.h"

#include "engine/templates/Class.h"
#include "features/union_fight/cameras/UFWarCloudCamController.h"

static Class<UFBuffWarCloudEffect> warCloudEffectEntry{"UFBuffWarCloudEffect"};

void UFBuffWarCloudEffect::OnStart() {
  const auto* clouds = UFWarCloudCamController::Instance();
  const auto material = _planeDownMesh ? _planeDownMesh->Material() : nullptr;
  if (clouds && material) material->SetTexture("_antiFogRT", clouds->GetRenderTexture());
  if (_colorValueTweener) _colorValueTweener->onUpdate.Add({this, &UFBuffWarCloudEffect::OnColorTweenerValueChange});
}

void UFBuffWarCloudEffect::OnEnable() {
  if (auto* clouds = UFWarCloudCamController::Instance()) clouds->NotifyWarCloudEffectEnable(*this);
}

void UFBuffWarCloudEffect::OnDisable() {
  if (auto* clouds = UFWarCloudCamController::Instance()) clouds->NotifyWarCloudEffectDisable(*this);
}

void UFBuffWarCloudEffect::SetTintColor(const Color& color, bool useTween) {
  if (!useTween || !_colorValueTweener) {
    // With start and end alike, any tween value gives this colour, so it is applied at once.
    _startColor = _endColor = color;
    return OnColorTweenerValueChange(1);
  }
  // The tween to this colour has already been started, so it is not begun again.
  if (color == _endColor) return;
  // Starts from the colour shown now, so a change in the middle of a tween does not jump.
  _startColor = _color;
  _endColor = color;
  _colorValueTweener->ResetToBeginning();
  _colorValueTweener->PlayForward();
}

void UFBuffWarCloudEffect::OnColorTweenerValueChange(float value) {
  _color = Lerp(_startColor, _endColor, value);
  if (const auto material = _planeDownMesh ? _planeDownMesh->Material() : nullptr) {
    material->SetNumber("_fogTransparency", _color.a);
  }
  // Particles show only above half opacity: going from alpha 0 to 1, they are off at 0.5 and on at
  // 0.75.
  _particleObj.SetActive(_color.a > 0.5f);
}
