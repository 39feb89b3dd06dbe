#pragma once
#include "base/Handle.h"
#include "base/Hold.h"
#include "engine/routines/Routine.h"

class FadeInEffect;

enum class PlotInOutStyle { SweepBlack, SweepWhite, FadeBlack, FadeWhite, MaskBlack, MaskWhite, None };

// Covers the screen between the steps of a plot, and from one plot to the next. It knows what is up until that has been
// taken away. The white styles show nothing.
class PlotCover {
 public:
  Routine ShowInOutEffect(PlotInOutStyle style);  // nothing new where all is black already
  Routine HideInOutEffect();                      // whatever is up
  void Drop();                                    // the same at once

 private:
  void RaiseCurtain();

  Handle<FadeInEffect> fadeEffect;
  Hold curtain;
  float rising = 0;  // seconds that the curtain, or the loading screen in its place, takes to go
};
