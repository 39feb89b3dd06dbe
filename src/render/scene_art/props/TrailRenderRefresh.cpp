/*
 * Clears the node's trail at each enabling; ResetTrail waits for the frame's end and clears a
 * given trail if it still exists.
 */
#include "render/scene_art/props/TrailRenderRefresh.h"

static Class<TrailRenderRefresh> trailRefreshEntry{"TrailRenderRefresh"};

void TrailRenderRefresh::OnEnable() {
  if (auto* trail = node.Get<Trail>()) trail->Clear();
}

Routine TrailRenderRefresh::ResetTrail(Handle<Trail> trail) {
  co_await EndOfFrame();
  if (trail) trail->Clear();
}
