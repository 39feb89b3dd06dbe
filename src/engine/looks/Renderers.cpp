#include "engine/looks/LineRenderer.h"
#include "engine/looks/Sheet.h"
#include "engine/looks/SkinnedRenderer.h"
#include "engine/looks/Slicer.h"
#include "engine/looks/SpringBones.h"
#include "engine/looks/SpriteRenderer.h"
#include "engine/templates/Class.h"

static Class<MeshRenderer> mesh{"MeshRenderer"};
static Class<SkinnedRenderer> skinned{"SkinnedRenderer"};
static Class<SpriteRenderer> sprite{"SpriteRenderer"};
static Class<LineRenderer> line{"LineRenderer"};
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

// Clips may carry a figure far from its node.
Box SkinnedRenderer::Reach() const {
  Box reach = Bounds();
  const Vec3 size = reach.Size();
  if (!Mesh() || Mesh()->IsWaiting()) return Box::Around(reach.Center(), size * 3);
  for (const Handle<Node>& bone : Bones()) {
    if (bone) reach = reach.With(Box::Around(bone->Position(), size));
  }
  return reach;
}

const std::vector<Handle<Node>>& SkinnedRenderer::Bones() const {
  if (bonesOf.lock() == Mesh()) return bones;
  bonesOf = Mesh();
  bones.clear();
  if (!Mesh()) return bones;
  for (const Mesh::Bone& bone : Mesh()->Bones()) {
    Node* found = nullptr;
    for (Node* top = &node; top && !found; top = top->Parent()) {
      found = top->Name() == bone.name ? top : top->FindDeep(bone.name);
    }
    bones.emplace_back(found);
  }
  return bones;
}

void SkinnedRenderer::Pose(std::vector<Mat4>& pose) const {
  pose.assign(Mesh() ? std::max<size_t>(Mesh()->Bones().size(), 1) : 1, node.ToWorldMatrix());
  if (!Mesh()) return;
  for (size_t i = 0; i < std::min(Bones().size(), Mesh()->Bones().size()); ++i) {
    if (bones[i]) pose[i] = bones[i]->ToWorldMatrix() * Mesh()->Bones()[i].fromMesh;
  }
}

void SpriteRenderer::Fill(Sheet& sheet) const {
  if (!*sprite || !Sprite()->texture) return;
  sheet.picture = Sprite()->texture;
  const Vec2 whole{static_cast<float>(sheet.picture->width), static_cast<float>(sheet.picture->height)};
  const Vec2 from = Sprite()->part.Min(), size = Sprite()->Size();
  const Vec3 half = LocalBounds().max;
  const Mat4& world = node.ToWorldMatrix();
  sheet.AddQuad(node.Position(), world.Direction({half.x, 0, 0}), world.Direction({0, half.y, 0}), Color32(*color),
                {from.x / whole.x, from.y / whole.y, size.x / whole.x, size.y / whole.y});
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

Box LineRenderer::Reach() const {
  const Box bounds = Bounds();
  return Box::Around(bounds.Center(), bounds.Size() + Vec3::one * std::max<float>(startWidth, endWidth));
}

void LineRenderer::Fill(Sheet& sheet) const {
  std::vector<Sheet::BandPoint> band;
  for (const Vec3& point : *points) {
    const float along = static_cast<float>(band.size()) / std::max(static_cast<float>(points->size()) - 1, 1.f);
    band.push_back({inWorld ? point : node.ToWorld(point), Lerp(startWidth, endWidth, along),
                    Lerp(*startColor, *endColor, along)});
  }
  sheet.AddBand(band);
}
