#include "engine/looks/LineRenderer.h"
#include "engine/looks/SkinnedRenderer.h"
#include "engine/looks/Slicer.h"
#include "engine/looks/SpringBones.h"
#include "engine/looks/SpriteRenderer.h"
#include "engine/looks/Trail.h"
#include "engine/templates/Class.h"

static Class<MeshRenderer> mesh{"MeshRenderer"};
static Class<SkinnedRenderer> skinned{"SkinnedRenderer"};
static Class<SpriteRenderer> sprite{"SpriteRenderer"};
static Class<LineRenderer> line{"LineRenderer"};
static Class<Trail> trail{"Trail"};
static Class<Slicer> slicer{"Slicer"};
static Class<SpringBones> springs{"SpringBones"};

void SkinnedRenderer::SetShape(int index, float weight) {
  if (index < 0) throw OutOfRange(fmt::format("shape {}", index));
  auto& all = weights.Change();
  if (index >= std::ssize(all)) all.resize(index + 1);
  all[index] = std::clamp(weight, 0.f, 100.f);
}

Box SkinnedRenderer::LocalBounds() const {
  return Mesh() ? Mesh()->Bounds() : Box::Around({0, 0.9f, 0}, {0.8f, 1.8f, 0.8f});
}

Box SpriteRenderer::LocalBounds() const {
  constexpr float pixelsPerUnit = 100;
  const Vec2 size = *sprite ? (*sprite)->Size() / pixelsPerUnit : Vec2();
  return Box::Around({}, {size.x, size.y, 0});
}

Box LineRenderer::LocalBounds() const {
  if (points->empty()) return {};
  const auto at = [this](const Vec3& point) { return inWorld ? node.ToLocal(point) : point; };
  Box bounds{at(points->front()), at(points->front())};
  for (const Vec3& point : *points) bounds = bounds.With(at(point));
  return bounds;
}
