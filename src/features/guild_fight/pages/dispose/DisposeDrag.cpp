#include "features/guild_fight/pages/dispose/DisposeDrag.h"

#include "engine/input/Input.h"
#include "engine/lists/ScrollView.h"
#include "features/guild_fight/pages/dispose/DisposeItem.h"
#include "features/guild_fight/pages/dispose/UFDisposePage.h"
#include "framework/events/EventManager.h"

static Class<DisposeDrag> disposeDragEntry{"DisposeDrag"};

DisposeItem& DisposeDrag::Row() const { return *node.Get<DisposeItem>(); }

void DisposeDrag::OnPotentialDrag(PointerEvent& event) {
  if (auto* scroll = node.GetAbove<ScrollView>()) scroll->OnPotentialDrag(event);
}

void DisposeDrag::OnBeginDrag(PointerEvent& event) {
  const Vec2 way = event.position - event.pressPosition;
  const bool isPickedUp = std::abs(way.x) > std::abs(way.y);
  page = isPickedUp ? node.GetAbove<UFDisposePage>() : nullptr;
  list = isPickedUp ? nullptr : node.GetAbove<ScrollView>();
  if (list) list->OnBeginDrag(event);
  if (!page) return;
  page->PickUp(Row().Info(), event);
  EventManager::TriggerEvent(CommonEvent::UF_Dispose_DragingItem, Row().IsFight());
}

void DisposeDrag::OnDrag(PointerEvent& event) {
  if (list) return list->OnDrag(event);
  if (!page) return;
  page->MoveDragged(event);
  DisposeItem* under = RowUnder(event);
  if (targetItem == under) return;
  if (targetItem) targetItem->MarkTarget(false);
  if (under) under->MarkTarget(true);
  targetItem = under;
}

void DisposeDrag::OnEndDrag(PointerEvent& event) {
  if (list) list->OnEndDrag(event);
  list = nullptr;
  if (!page) return;
  const Handle<UFDisposePage> owner = std::exchange(page, nullptr);
  const Handle<DisposeItem> target = std::exchange(targetItem, nullptr);
  owner->LetGo();
  if (target) owner->Exchange(Row(), *target);
  EventManager::TriggerEvent(CommonEvent::UF_Dispose_DragedItem);
}

void DisposeDrag::OnClick(PointerEvent& event) {
  if (!event.dragging) Row().OnClickCheckHeroFormation();
}

DisposeItem* DisposeDrag::RowUnder(const PointerEvent& event) const {
  for (const UiHit& hit : HitAll(event.position)) {
    auto* row = hit.node ? hit.node->GetAbove<DisposeItem>() : nullptr;
    if (row && row->IsFight() != Row().IsFight()) return row;
  }
  return nullptr;
}
