/*
 * Fits the dummy points of an actor to the height of its model, and finds the animator on that
 * model.
 */
#include "features/auto_chess/actors/ActorDisplayCmpt.h"

#include "engine/animation/Animator.h"
#include "features/auto_chess/actors/ActorTransform.h"

void ActorDisplayCmpt::RefershStaticDummyPos() const {
  const auto* place = OwnActor().ActorTrans();
  if (!modelConfig || !place) return;
  // Heights are shares of the capsule: at a CapsuleHeight of 2 the breast is at 1 and the head at
  // 2. A missing point is logged and the others are still placed.
  const auto put = [&](DummyPoint point, float height) {
    Node* const dummy = place->GetDummyPoint(point);
    if (!dummy) return Log::Error("{} has no {}", OwnActor().GetGameObjectName(), place->GetDummyPointName(point));
    dummy->SetLocalPosition({0, height * modelConfig->CapsuleHeight, 0});
    dummy->SetLocalRotation({});
  };
  put(DummyPoint::DM_S_ROOT, 0);
  put(DummyPoint::DM_S_BREAST, 0.5f);
  put(DummyPoint::DM_S_HEAD, 1);
}

Animator* ActorDisplayCmpt::TryGetEnjinAnimator() const { return modelGo ? modelGo->GetBelow<::Animator>() : nullptr; }
