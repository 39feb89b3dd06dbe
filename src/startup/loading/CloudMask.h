#pragma once
#include "engine/templates/Ui.h"
#include "framework/effects/CommonEffectResId.h"

// The clouds of the loading screen: one effect that gathers them, one that parts them. Each is loaded at its first use.
class CloudMask : public Component {
 public:
  void Gather(Callback<void()> failed);
  void Part();
  bool IsShown() const { return cloudFadeInParticleRoot->Active(); }
  bool IsGathering() const { return !gathering.Done(); }  // it may still be loading
  void Clear();                                           // lets go of both effects

 private:
  struct Cloud {
    CommonEffectResId effect;
    bool isLoaded = false;  // or on its way
    Handle<Node> particle = {};
  };
  Routine Show(Cloud& cloud, Node& holder, Callback<void()> failed);
  void HideHolders();

  Ui<Node> cloudFadeInParticleRoot{this, "cloudFadeInParticleRoot"};
  Ui<Node> cloudFadeOutParticleRoot{this, "cloudFadeOutParticleRoot"};
  Cloud fadeIn{CommonEffectResId::AC_UI_150_ZIZOUQI_YANWU_BEGIN};
  Cloud fadeOut{CommonEffectResId::AC_UI_150_ZIZOUQI_YANWU_END};
  Running gathering;
};
extern template ClassInfo& ClassInfo::Of<CloudMask>();
