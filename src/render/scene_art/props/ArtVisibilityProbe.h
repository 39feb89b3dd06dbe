#pragma once
#include "base/Callbacks.h"
#include "engine/nodes/Component.h"

// Beside a renderer: tells when cameras begin and cease to see it.
class ArtVisibilityProbe : public Component {
 public:
  Callbacks<ArtVisibilityProbe&> OnBecameVisibleEvent, OnBecameInvisibleEvent, OnDestroyEvent;

  void OnVisible() override { OnBecameVisibleEvent(*this); }
  void OnHidden() override { OnBecameInvisibleEvent(*this); }
  void OnDestroy() override { OnDestroyEvent(*this); }
};
