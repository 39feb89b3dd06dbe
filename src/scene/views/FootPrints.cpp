/*
 * Leaves a particle on the ground when a foot lands in a looping animation. The animator's step
 * compares the time within the loop with each foot's landing time and tells the model, and `Print`
 * picks the particle by the area under the node.
 */
#include "scene/views/FootPrints.h"

#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "queries/TableSceneFootPrintAreaBlo.h"
#include "render/models/ModelRenderKit.h"

static Class<ModelFootPrint> modelFootPrintEntry{"ModelFootPrint"};
static Class<FootPrintStateBehaviour> footPrintStateBehaviourEntry{"FootPrintStateBehaviour"};

int FootPrintManager::GetParticleIdByFootPrintArea(SceneFootPrintArea::SceneFootPrintAreaType type) {
  const auto* row = TableSceneFootPrintAreaBlo::GetTableSceneFootPrintArea(std::to_underlying(type));
  return row ? row->footPrintPdId : 0;
}

void ModelFootPrint::Print(const Vec3& offset) {
  const auto* area = SceneFootPrintArea::Under(node.Position());
  const int particleId = area ? FootPrintManager::GetParticleIdByFootPrintArea(area->areaType) : 0;
  auto* kit = node.Get<ModelRenderKit>();
  if (auto* print = kit && particleId > 0 ? kit->PlayParticle(particleId, "root", offset) : nullptr) {
    // Moved off the model, which would otherwise carry the print along.
    print->node.SetParent(&FootPrintManager::Instance().node);
  }
}

void FootPrintStateBehaviour::OnStateStep(Animator& animator, const AnimatorState& now) {
  // Only the part within the loop counts: 3.25 becomes 0.25.
  const float time = now.time - std::floor(now.time);
  if (auto* feet = animator.node.Get<ModelFootPrint>()) {
    const auto lands = [time](float when, bool& hasPrinted) {
      // A landing time of 0 or less turns that foot off, and the flag is set only once the time is
      // reached.
      return when > 0 && time >= when && !std::exchange(hasPrinted, true);
    };
    if (lands(feet->leftNormalizeTime, isLeft)) feet->OnLeftFootPrint();
    if (lands(feet->rightNormalizeTime, isRight)) feet->OnRightFootPrint();
  }
  // A time that goes back, as from 0.95 to 0.05, means a new loop, and both feet may print again.
  if (time < std::exchange(lastNormalizeTime, time)) isLeft = isRight = false;
}
