/*
 * Passes the drag events of a slot on to the hero screen above it, which does the actual work. The
 * component keeps no state of its own.
 */
#include "features/heroes/UIFormationEvent.h"

#include "features/heroes/UIFormationPage.h"

static Class<UIFormationEvent> uiFormationEventEntry{"UIFormationEvent"};

// Looks up the slot on this node and the page above it at each event, and drops the event if
// either is not found.
template <class Step>
static void Tell(const Node& node, Step step) {
  auto* cell = node.Get<UIFormationScrollCell>();
  auto* page = node.GetAbove<UIFormationPage>();
  if (cell && page) step(*page, *cell);
}

void UIFormationEvent::OnBeginDrag(PointerEvent&) {
  Tell(node, [](UIFormationPage& page, UIFormationScrollCell& cell) { page.DragItemBegin(cell); });
}
void UIFormationEvent::OnDrag(PointerEvent& event) {
  Tell(node, [&](UIFormationPage& page, UIFormationScrollCell& cell) { page.DragIteming(cell, event); });
}
void UIFormationEvent::OnEndDrag(PointerEvent& event) {
  Tell(node, [&](UIFormationPage& page, UIFormationScrollCell& cell) { page.DragItemEnd(cell, event); });
}
