#pragma once
#include "render/effects/ParticleCtrl.h"
#include "render/models/IModelRenderKitFunction.h"

// The effects on a model's bones, and on those of its mirrored copy.
class ModelParticlePlay : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override;
  void UnInitialize() override;
  void Tick() override;

  template <class T = NormalParticleCell>
  T* PlayParticle(int particleId, std::string_view boneName = {}, Vec3 offset = {}, Vec3 euler = {},
                  int layer = layers::SceneParticle, std::string_view args = {}) {
    return particleCtrl ? particleCtrl->PlayParticle<T>(particleId, boneName, offset, euler, layer, args) : nullptr;
  }
  // On the model itself, unless it had its copy when the kit was initialized.
  template <class T = NormalParticleCell>
  T* PlayReflectParticle(int particleId, std::string_view boneName = {}, Vec3 offset = {}, Vec3 euler = {},
                         int layer = layers::SceneParticle, std::string_view args = {}) {
    auto& ctrl = relectParticleCtrl ? relectParticleCtrl : particleCtrl;
    return ctrl ? ctrl->PlayParticle<T>(particleId, boneName, offset, euler, layer, args) : nullptr;
  }
  void RemoveParticle(ParticleObj* obj);
  ParticleCtrl* GetParticleCtrl() { return particleCtrl ? &*particleCtrl : nullptr; }

 private:
  std::optional<ParticleCtrl> particleCtrl, relectParticleCtrl;
};
