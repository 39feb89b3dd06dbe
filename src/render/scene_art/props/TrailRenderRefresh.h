#pragma once
#include "engine/looks/Trail.h"

// A pooled effect begins without the trail of its last use.
class TrailRenderRefresh : public Component {
 public:
  static Routine ResetTrail(Handle<Trail> trail);  // at the frame's end
  void OnEnable() override;
};
