#pragma once
#include "engine/lists/ScrollView.h"

// Lets something be dragged out of a list. A drag that doesn't pick it up scrolls the list.
class PickedUpOrScrolled : public Component {
 public:
  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  virtual bool PickUp(PointerEvent& event) = 0;
  virtual void Carry(PointerEvent& event) = 0;
  virtual void LetGo(PointerEvent& event) = 0;

  Handle<ScrollView> list;  // while it is scrolled
  bool isCarried = false;
};
