#include "engine/space/Cast.h"

#include "base/The.h"
#include "engine/space/Space.h"

static RayHit Found(const Ray& ray, Collider& collider, const ShapeHit& hit) {
  return {ray.At(hit.distance), hit.normal, hit.distance, collider, collider.node};
}

std::optional<RayHit> Cast(const Ray& ray, float length, int mask, bool triggersToo) {
  std::optional<RayHit> nearest;
  The<Space>().Along(ray, length, mask, triggersToo, [&](Collider& collider, const ShapeHit& hit) {
    if (nearest && hit.distance == nearest->distance && collider.Serial() > nearest->collider.Serial()) return;
    nearest = Found(ray, collider, hit);
    length = hit.distance;
  });
  return nearest;
}

std::vector<RayHit> CastAll(const Ray& ray, float length, int mask, int limit, bool triggersToo) {
  std::vector<RayHit> hits;
  The<Space>().Along(ray, length, mask, triggersToo,
                     [&](Collider& collider, const ShapeHit& hit) { hits.push_back(Found(ray, collider, hit)); });
  std::ranges::sort(hits, {}, [](const RayHit& hit) { return std::pair(hit.distance, hit.collider.Serial()); });
  if (limit >= 0 && hits.size() > static_cast<size_t>(limit)) hits.resize(limit);
  return hits;
}
