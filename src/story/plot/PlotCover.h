#pragma once
#include "base/Handle.h"
#include "engine/routines/Routine.h"

class FadeInEffect;

enum class PlotInOutStyle { SweepBlack, SweepWhite, FadeBlack, FadeWhite, MaskBlack, MaskWhite, None };

// Covers the screen between the steps of a plot. The white styles show nothing.
class PlotCover {
 public:
  Routine ShowInOutEffect(PlotInOutStyle style);
  Routine HideInOutEffect(PlotInOutStyle style);
  void Drop();      // whatever covers the screen, without waiting
  void DropFade();  // that one holds the player back until it goes

 private:
  void Fade(bool darkens);
  Handle<FadeInEffect> fadeEffect;
};
