#include "ui/scrolling/PickedUpOrScrolled.h"

void PickedUpOrScrolled::OnPotentialDrag(PointerEvent& event) {
  if (auto* scroll = node.GetAbove<ScrollView>()) scroll->OnPotentialDrag(event);
}

void PickedUpOrScrolled::OnBeginDrag(PointerEvent& event) {
  isCarried = PickUp(event);
  list = isCarried ? nullptr : node.GetAbove<ScrollView>();
  if (list) list->OnBeginDrag(event);
}

void PickedUpOrScrolled::OnDrag(PointerEvent& event) {
  if (isCarried) return Carry(event);
  if (list) list->OnDrag(event);
}

void PickedUpOrScrolled::OnEndDrag(PointerEvent& event) {
  if (std::exchange(isCarried, false)) return LetGo(event);
  if (list) std::exchange(list, nullptr)->OnEndDrag(event);
}
