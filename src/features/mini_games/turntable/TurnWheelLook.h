#pragma once
#include "engine/widgets/Graphic.h"

// The disc of the prize wheel, with a field for each prize.
class TurnWheelDisc : public Graphic {
 public:
  void Fill(Quads& quads) override;
};

// A field that is lit. Its node stands on the prize, turned so that the middle of the wheel lies below it.
class TurnWheelField : public Graphic {
 public:
  Setting<float> toMiddle{this, "toMiddle", 205};
  void Fill(Quads& quads) override;
};

// Points up.
class TurnWheelPointer : public Graphic {
 public:
  void Fill(Quads& quads) override;
};
