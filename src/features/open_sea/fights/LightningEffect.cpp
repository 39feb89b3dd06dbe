/*
 * Stretches each direct child's two-point line from start to target; lines with other point counts
 * keep their shape.
 */
#include "features/open_sea/fights/LightningEffect.h"

#include "engine/looks/LineRenderer.h"

void LightningEffect::PlayLightningEffect(const Vec3& start, const Vec3& target) {
  for (Node* child : node.Children()) {
    auto* line = child->Get<LineRenderer>();
    if (line && line->Points().size() == 2) line->SetPoints({start, target});
  }
}
