/*
 * Keeps one particle controller for the model and a second for its mirrored copy, if that exists
 * at initialization, and passes ticks and removals to both.
 */
#include "render/models/parts/ModelParticlePlay.h"

#include "render/models/ModelRenderKit.h"

void ModelParticlePlay::Initialize() {
  particleCtrl.emplace(modelRenderKit.node);
  if (modelRenderKit.reflectModel) relectParticleCtrl.emplace(*modelRenderKit.reflectModel);
}

void ModelParticlePlay::UnInitialize() {
  for (auto* ctrl : {&particleCtrl, &relectParticleCtrl}) {
    if (*ctrl) (*ctrl)->Clear();
    ctrl->reset();
  }
}

void ModelParticlePlay::Tick() {
  if (particleCtrl) particleCtrl->Tick();
  if (relectParticleCtrl) relectParticleCtrl->Tick();
}

void ModelParticlePlay::RemoveParticle(ParticleObj* obj) {
  // The caller does not say which controller played the object, so both are asked.
  if (particleCtrl) particleCtrl->UnSpawnParticleObj(obj);
  if (relectParticleCtrl) relectParticleCtrl->UnSpawnParticleObj(obj);
}
