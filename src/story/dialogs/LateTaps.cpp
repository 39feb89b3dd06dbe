/*
 * Holds an unseen cover over the dialogs for 0.6 seconds after Take, and passes a drag begun here
 * to the first thing hit outside this node.
 */
#include "story/dialogs/LateTaps.h"

#include "engine/input/Input.h"
#include "engine/layout/LayoutSource.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "engine/widgets/Image.h"
#include "ui/widgets/TransformUtility.h"

void LateTaps::OnCreate() {
  TransformUtility::ResetRectTransform(cover->GetOrAdd<Rect>());
  cover->GetOrAdd<LayoutElement>().SetIgnored(true);
  cover->GetOrAdd<Image>().SetColor(Color::clear);
  cover.SetActive(false);
}

void LateTaps::Take() {
  // An earlier run would otherwise end the new cover too soon.
  covering.Stop();
  covering = Run(CoverForAMoment());
}

// Of real time: the game's may run fast after a fight.
Routine LateTaps::CoverForAMoment() {
  const ShownMeanwhile covers(*cover);
  co_await RealSeconds(0.6f);
}

void LateTaps::OnBeginDrag(PointerEvent& event) {
  const auto hits = HitAll(event.pressPosition);
  const auto below = std::ranges::find_if(hits, [this](const UiHit& hit) { return !hit.node->IsBelow(node); });
  event.dragTarget = event.pressTarget = nullptr;
  if (below == hits.end()) return;
  // The receiver's OnDown must see where the finger came down, so the press position stands in
  // until the present one is put back.
  const Vec2 finger = std::exchange(event.position, event.pressPosition);
  event.hit = *below;
  event.pressCamera = below->camera;
  event.pressTarget = Deliver(below->node, Call::OnDown, event);
  event.dragTarget = FindReceiver(below->node, Call::OnDrag);
  event.position = finger;
}
