#pragma once
#include "ui/scrolling/PickedUpOrScrolled.h"

class DisposeItem;
class UFDisposePage;

// Lets a row be dragged onto one of the other list, with which it changes places. A drag up or down scrolls its list,
// and a click shows the member's formations.
class DisposeDrag : public PickedUpOrScrolled {
 public:
  void OnClick(PointerEvent& event) override;

 private:
  bool PickUp(PointerEvent& event) override;
  void Carry(PointerEvent& event) override;
  void LetGo(PointerEvent& event) override;
  DisposeItem& Row() const;
  DisposeItem* RowUnder(const PointerEvent& event) const;  // of the other list

  Handle<UFDisposePage> page;  // while the row is dragged
  Handle<DisposeItem> targetItem;
};
