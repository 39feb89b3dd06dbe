#pragma once
#include "engine/widgets/Image.h"

// Keeps the shape of its texture, and shows nothing without one.
class FittedPicture : public RawImage {
 public:
  void Fill(Quads& quads) override;
};
