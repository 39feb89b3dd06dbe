/*
 * Forwards presses, releases and drags to the input controller of the current field. A click takes
 * another way: it is announced as an event, and may then be delivered to the hero info lying under
 * the pointer.
 */
#include "features/auto_chess/panels/AutoChessEventPanel.h"

#include "engine/input/Input.h"
#include "features/auto_chess/AutoChessHeads.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"

static Class<AutoChessEventPanel> autoChessEventPanelEntry{"AutoChessEventPanel"};

static FieldOperationHelper* Finger() {
  // Without a field there is no controller, and the callers drop the event.
  auto* field = FieldRootRenderer::Ins();
  return field ? field->InputCtr() : nullptr;
}

void AutoChessEventPanel::OnDown(PointerEvent& event) {
  if (auto* finger = Finger()) finger->OnPointerDown(event);
}

void AutoChessEventPanel::OnUp(PointerEvent& event) {
  if (auto* finger = Finger()) finger->OnPointerUp(event);
}

void AutoChessEventPanel::OnDrag(PointerEvent& event) {
  if (auto* finger = Finger()) finger->OnDrag(event);
}

void AutoChessEventPanel::OnClick(PointerEvent& event) {
  EventManager::TriggerEvent(CommonEvent::ON_CLICK_BACK_PANEL);
  if (!RaycastSceneUI) return;
  for (const UiHit& hit : HitAll(event.position)) {
    // GetAbove lets a hit on a part inside the hero info count. Returning after the first match
    // keeps one click from pressing several overlapping ones.
    if (hit.node && hit.node->GetAbove<AutoChessHeroInfoUI>()) {
      Deliver(hit.node, Call::OnClick, event);
      return;
    }
  }
}
