/*
 * Finds the ground under the model, picks the mark configured for it and leaves a copy where the
 * foot lands. Without a ground, a matching entry or the foot data, no mark is made.
 */
#include "render/scene_art/walking/ArtModelFootPrint.h"

#include "engine/space/Cast.h"
#include "render/tools/TransformEx.h"

static Class<SceneFootPrintArea> footPrintAreaEntry{"SceneFootPrintArea"};
static Class<ModelFootPrintInfo> footPrintInfoEntry{"ModelFootPrintInfo"};
static Class<ArtModelFootPrint> footPrintEntry{"ArtModelFootPrint"};

const SceneFootPrintArea* SceneFootPrintArea::Under(const Vec3& feet) {
  // Starts at height 50 and reaches down to -50, whatever the height of the feet.
  const auto hit = Cast({{feet.x, 50, feet.z}, -Vec3::up}, 100, 1 << layers::Footprints);
  return hit ? hit->node->Get<SceneFootPrintArea>() : nullptr;
}

std::shared_ptr<Template> ArtModelFootPrint::GetParticleConfig(Ground area) const {
  const auto found = std::ranges::find(*config, area, &ParticleConfig::area);
  return found == config->end() ? nullptr : found->obj;
}

void ArtModelFootPrint::Drop(Setting<Vec3> ModelFootPrintInfo::* offset) {
  const auto* ground = SceneFootPrintArea::Under(node.Position());
  const auto look = ground ? GetParticleConfig(ground->areaType) : nullptr;
  if (!look || !*info) return;
  Node& mark = Copy(*look, &node);
  // The offset is relative to the model, so the copy is placed as its child and then released, or
  // it would walk along.
  TransformEx::PlaceInParent(mark, (**info).*offset);
  mark.SetParent(nullptr);
  DestroyAfter(&mark, 3);
}
