#include "startup/loading/CloudMask.h"

#include "framework/effects/CommonEffectResManager.h"

static Class<CloudMask> cloudMaskEntry{"CloudMask"};

void CloudMask::Gather(Callback<void()> failed) {
  StopAll();
  gathering = Run(Show(fadeIn, *cloudFadeInParticleRoot, std::move(failed)));
}

void CloudMask::Part() {
  StopAll();  // clouds that are still loading would gather afterwards, and stay
  if (IsShown()) Run(Show(fadeOut, *cloudFadeOutParticleRoot, {}));
}

Routine CloudMask::Show(Cloud& cloud, Node& holder, Callback<void()> failed) {
  auto& effects = CommonEffectResManager::Instance();
  if (!cloud.particle) {
    if (!cloud.isLoaded) cloud.isLoaded = effects.LoadCommonEffectRes(cloud.effect);
    co_await Until(
        [&] { return effects.GetCommonEffectResLoadStatus(cloud.effect) != CommonEffectResLoadStatus::Loading; });
    cloud.particle = effects.GetCommonEffectRes(cloud.effect, &holder);
  }
  HideHolders();
  if (!cloud.particle) co_return failed();
  cloud.particle->SetLocalPosition({});
  cloud.particle->SetLocalScale(Vec3::one);
  holder.SetActive(true);
}

void CloudMask::HideHolders() {
  cloudFadeInParticleRoot->SetActive(false);
  cloudFadeOutParticleRoot->SetActive(false);
}

void CloudMask::Clear() {
  StopAll();
  HideHolders();
  for (Cloud* cloud : {&fadeIn, &fadeOut}) {
    DestroyNow(cloud->particle.Get());
    if (std::exchange(cloud->isLoaded, false)) CommonEffectResManager::Instance().UnloadCommonEffectRes(cloud->effect);
  }
}

template ClassInfo& ClassInfo::Of<CloudMask>();
