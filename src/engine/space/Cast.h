#pragma once
#include "engine/space/Collider.h"

struct RayHit {
  Vec3 point, normal;
  float distance = 0;
  Handle<Collider> collider;
  Handle<Node> node;
};

// `mask` has a bit for each layer. Colliders that the ray begins in are not hit.
std::optional<RayHit> Cast(const Ray& ray, float length, int mask = -1, bool triggersToo = true);
// The nearest first; at most `limit` of them.
std::vector<RayHit> CastAll(const Ray& ray, float length, int mask = -1, int limit = std::numeric_limits<int>::max(),
                            bool triggersToo = true);
