#pragma once
#include "engine/animation/Clip.h"
#include "engine/nodes/Component.h"

// Keeps values of its widget itself, and hands them on in its own way. A clip's tracks for these values go to it, not
// to the widget.
class ClipTarget : public Component {
 public:
  virtual float* Kept(Clip::Value value) = 0;  // none for one that it leaves to the widget

  static float* PartOf(Color& color, Clip::Value value);  // none for what is no part of a colour
};
