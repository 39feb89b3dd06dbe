/*
 * Compares the place within the walk's round with each foot's frame, and has the ArtModelFootPrint
 * beside it drop a mark once that is reached.
 */
#include "render/scene_art/walking/ArtFootPrintStateBehaviourcs.h"

#include "engine/animation/Animator.h"
#include "render/scene_art/walking/ArtModelFootPrint.h"

static Class<ArtFootPrintStateBehaviourcs> footPrintBehaviourEntry{"ArtFootPrintStateBehaviourcs"};

void ArtFootPrintStateBehaviourcs::OnStateStep(Animator&, const AnimatorState& running) {
  const float part = GetFloatMod(running.time, 1);
  const auto lands = [&](int frame, bool& hasLanded) {
    // Frame 15 is due from 0.5 on; frames below 1 and from 30 up never are.
    return frame > 0 && part >= frame / 30.f && !std::exchange(hasLanded, true);
  };
  if (auto* feet = node.Get<ArtModelFootPrint>(); feet && *feet->info) {
    if (lands((*feet->info)->leftFootPrintFrame, isLeft)) feet->OnLeftFootPrint();
    if (lands((*feet->info)->rightFootPrintFrame, isRight)) feet->OnRightFootPrint();
  }
  // A smaller part means a new round. The flags are cleared only after the checks, so a foot
  // already due in the first step lands one step later.
  if (part < std::exchange(lastNormalizeTime, part)) isLeft = isRight = false;
}
