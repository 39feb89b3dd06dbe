/*
 * Turns a sideways drag of a row into an exchange with a row of the other list. PickUp finds the
 * page and gives it the row's info, Carry marks the row under the pointer, and LetGo has the page
 * make the exchange. Between them, a page that is set means that a drag is on.
 */
#include "features/union_fight/pages/dispose/DisposeDrag.h"

#include "engine/input/Input.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/dispose/DisposeItem.h"
#include "features/union_fight/pages/dispose/UFDisposePage.h"
#include "framework/events/EventManager.h"

static Class<DisposeDrag> disposeDragEntry{"DisposeDrag"};

// Needs a DisposeItem on the same node.
DisposeItem& DisposeDrag::Row() const { return *node.Get<DisposeItem>(); }

bool DisposeDrag::PickUp(PointerEvent& event) {
  const Vec2 way = event.position - event.pressPosition;
  // A way of 30 across and 10 up picks the row up; 10 across and 30 up, or equal parts, doesn't.
  page = std::abs(way.x) > std::abs(way.y) ? node.GetAbove<UFDisposePage>() : nullptr;
  if (!page) return false;
  page->PickUp(Row().Info(), event);
  EventManager::TriggerEvent(CommonEvent::UF_Dispose_DragingItem, Row().IsFight());
  return true;
}

void DisposeDrag::Carry(PointerEvent& event) {
  if (!page) return;
  page->MoveDragged(event);
  DisposeItem* under = RowUnder(event);
  // Marks change only when the row does, and the old one loses its mark before the new one gets
  // it.
  if (targetItem == under) return;
  if (targetItem) targetItem->MarkTarget(false);
  if (under) under->MarkTarget(true);
  targetItem = under;
}

void DisposeDrag::LetGo(PointerEvent& event) {
  if (!page) return;
  // Both handles are emptied before the page is called, so whatever the calls below set off finds
  // no drag going on.
  const Handle<UFDisposePage> owner = std::exchange(page, nullptr);
  const Handle<DisposeItem> target = std::exchange(targetItem, nullptr);
  owner->LetGo();
  // A drag that is broken off or ends over no row exchanges nothing, but the closing event is
  // still sent.
  if (target && !event.brokenOff) owner->Exchange(Row(), *target);
  EventManager::TriggerEvent(CommonEvent::UF_Dispose_DragedItem);
}

void DisposeDrag::OnClick(PointerEvent& event) {
  if (!event.dragging) Row().OnClickCheckHeroFormation();
}

DisposeItem* DisposeDrag::RowUnder(const PointerEvent& event) const {
  for (const UiHit& hit : HitAll(event.position)) {
    auto* row = hit.node ? hit.node->GetAbove<DisposeItem>() : nullptr;
    // Rows of the dragged row's own list, itself included, are passed over, so one lying beneath
    // them can still be found.
    if (row && row->IsFight() != Row().IsFight()) return row;
  }
  return nullptr;
}
