#pragma once
#include "engine/lists/ScrollView.h"

// Lets a scroll view of shelves come to rest with a shelf at its upper edge.
class FixedBookScroll : public Component {
 public:
  static constexpr int shelfPitch = 284;

  void OnFrame() override;
  void CalculatePosIndex();
  static float RestingPlace(float y);  // of the nearest shelf

 private:
  void StartTween(float target);

  Needs<ScrollView> scrollRect{this};
  bool wasHeld = false;
};
