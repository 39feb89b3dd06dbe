#pragma once
#include "engine/lists/ScrollView.h"

// The strip of the player's storages, one beside the other. It comes to rest on a whole one.
class WarehouseMove : public Component {
 public:
  Callback<void(int index)> scrollAction;  // tells which one is seen

  void StartTweenDirector(int index);  // at once
  void StartTween(int index);
  void CalculatePosIndex();  // after a drag
  ScrollView& Strip() { return *scroll; }
  void OnFrame() override;  // each storage is as large as the view

 private:
  float PageWidth() const { return scroll->Viewport().Size().x; }
  Routine Slide(float target);

  Needs<ScrollView> scroll{this};
  Running sliding;
};

// On the cells of a storage, which scroll up and down: a drag to the side pulls the strip.
class DragListenerHelper : public Component {
 public:
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  Handle<WarehouseMove> move;  // while it is pulled
};
