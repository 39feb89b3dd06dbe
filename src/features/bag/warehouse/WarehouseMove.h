#pragma once
#include "engine/lists/ScrollView.h"

// The strip of the player's storages, one beside the other. It comes to rest on a whole one.
class WarehouseMove : public Component {
 public:
  Callback<void(int index)> scrollAction;  // tells which one is seen

  void StartTweenDirector(int index);  // at once
  void StartTween(int index);
  void CalculatePosIndex();  // after a drag
  void OnFrame() override;   // each storage is as large as the view, and no wheel moves the strip

 private:
  float PlaceOf(int index) const { return -scroll->Viewport().Size().x * static_cast<float>(index); }
  void MoveTo(float x) { scroll->Content().SetAnchored({x, scroll->Content().Anchored().y}); }
  Routine Slide(float target);

  Needs<ScrollView> scroll{this};
  Running sliding;
  int seen = 0;
};

// Hears the end of a drag on the strip, also of one to the side that began on a storage's cells.
class DragListenerHelper : public Component {
 public:
  void OnEndDrag(PointerEvent&) override { move->CalculatePosIndex(); }

 private:
  Needs<WarehouseMove> move{this};
};
