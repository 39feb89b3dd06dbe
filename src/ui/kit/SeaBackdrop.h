#pragma once
#include "engine/widgets/Graphic.h"

// Sky, waves and a far sail behind a full page.
class SeaBackdrop : public Graphic {
 public:
  void Fill(Quads& quads) override;
};
