#pragma once
#include "engine/animation/Curve.h"
#include "engine/animation/TimedItem.h"
#include "engine/looks/Material.h"

// Changes the picture of the camera whose shot shows when it begins, for as long as it lasts. An effect says what its
// values are over that time, 0 to 1, and draws the picture through its shader. Without a camera or a shader the picture
// stays as it is.
class CameraEffectBase : public TimedItem {
 public:
  void Prepare(Node*) override { Cache(); }
  void Trigger(Node*) override;
  void UpdateTime(Node*, float sinceStart, float) override;
  void SetTime(Node*, float sinceStart, float) override;
  void End(Node*) override;
  void ReverseTrigger(Node* actor) override { End(actor); }
  void Stop(Node* actor) override { End(actor); }
  void OnDestroy() override { End(nullptr); }

  virtual void OnRenderPostEffectImage(Camera& camera, RenderTexture& source, RenderTexture& destination);

 protected:
  explicit CameraEffectBase(const char* shaderPath) : shaderPath(shaderPath) {}
  static Curve Constant(float value) { return {{{0, value}, {1, value}}}; }

  Camera* GetEffectCamera() const { return effectCamera; }
  Material* GetEffectMaterial() const { return material.get(); }  // none until its shader has come

  virtual void DoCache() {}       // before it begins, when there is a camera
  virtual void DoClearCache() {}  // all is as it was
  virtual void DoApplyEffect() {}
  virtual void DoSetEffectValue(float /*at*/) {}
  virtual void DoRemoveEffect() {}
  virtual void Draw(RenderTexture& source, RenderTexture& destination, Material& material) = 0;

 private:
  void Cache();
  void Remove();
  void TakeShader(const std::shared_ptr<Shader>& shader);

  const char* const shaderPath;
  Handle<Camera> effectCamera;
  std::shared_ptr<Material> material;
  bool isCached = false, isApplied = false;
};
