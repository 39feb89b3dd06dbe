#pragma once
#include "engine/nodes/Component.h"
#include "ui/tweens/EaseFunction.h"

enum class FadeInOutType { FadeIn, FadeOut };  // out of the black, into it

// Black over all pages, which comes or goes and holds the player back meanwhile.
class FadeInEffect : public Component {
 public:
  static Node* GetDefaultAnchorTransform();   // none without a page manager
  static FadeInEffect* Create(Node* anchor);  // none without an anchor

  void ConfigAndPlay(float duration, float delay, FadeInOutType fadeType, EaseMethod method, bool autoDestroy);
  void Release(bool allowDelayedDestroy);

 private:
  static constexpr float k_maskObjDestroyDelay = 0.1f;
  void ReleaseSoon() { Release(true); }
};
