#pragma once
#include "engine/nodes/Component.h"

class DisposeItem;
class ScrollView;
class UFDisposePage;

// Lets a row be dragged onto one of the other list, with which it changes places. A drag up or down scrolls its list,
// and a click shows the member's formations.
class DisposeDrag : public Component {
 public:
  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnClick(PointerEvent& event) override;

 private:
  DisposeItem& Row() const;
  DisposeItem* RowUnder(const PointerEvent& event) const;  // of the other list

  Handle<ScrollView> list;     // while it is scrolled
  Handle<UFDisposePage> page;  // while the row is dragged
  Handle<DisposeItem> targetItem;
};
