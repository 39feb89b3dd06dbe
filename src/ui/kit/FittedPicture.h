#pragma once
#include "engine/widgets/Image.h"

// Keeps the shape of its texture, and shows nothing without one.
class FittedPicture : public RawImage {
 public:
  Setting<bool> fills{this, "fills"};  // all of its room, and is cut where it is longer

  void Fill(Quads& quads) override;
};
