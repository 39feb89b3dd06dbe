#pragma once
#include "engine/animation/Curve.h"
#include "render/models/ModelRenderKit.h"

class UGUITweenValue;

// Fades a model, from 1 for solid to 0 for gone, or hides it at once. Switched materials wait while it is not solid.
class ModelTransparentKit : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override { UnInitialize(); }
  void UnInitialize() override;

  // Ignored while the model is invincible, or a buff has made it transparent.
  void TransparentValue(float fromValue, float targetValue, float duration, const Curve& curve = {});
  void TransparentValue(float targetValue, float duration, const Curve& curve = {});  // from where it stands
  void ResetTransparentValue();                                                       // to the end of its fade
  float GetTransparentValue() const;
  bool IsEffecting() const { return isEffecting; }
  bool IsWudiShaderEffecting() const;

  void OnCloseCameraUp();  // half transparent, while another unit is shown from close by
  void OnCloseCameraOff();
  void ForceHide(bool isShow);  // false hides; true shows what was shown before

  const SkinnedRenderers& GetAllRenders() const { return *modelRenderKit.allRenderes; }
  static std::shared_ptr<Shader> GetTransparentShader();

  float DefaultTransparentValue = 1;  // what it returns to after a close-up
  bool IsBuffAddTransparenting = false;

 private:
  void OnTransparentValueChange(float value);
  void OnTween(UGUITweenValue&, float value) { OnTransparentValueChange(value); }
  void TurnSolid();
  void TurnTransparent();
  void Hide();
  void Show();

  Handle<UGUITweenValue> tweenValue;
  std::unordered_map<Handle<SkinnedRenderer>, bool> cachedRenderStatus;  // whether each was on before it was hidden
  bool isEffecting = false, isCloseCameraUp = false, isForceHideing = false;
};
