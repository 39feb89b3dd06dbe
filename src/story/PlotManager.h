#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Enjin.h"

// Plays the story's sequences of cutscenes, pictures and talks.
class PlotManager : public Singleton_Enjin<PlotManager> {
 public:
  bool IsPlayingOrPendingPlotSequences() const {
    NOT_BUILT("plot sequences");
    return false;
  }
  bool PlayPlotSequences(int /*plotSeqId*/) {
    NOT_BUILT("plot sequences");
    return false;
  }
  void SetPlotQueueActive(bool) { NOT_BUILT("the queue of plots"); }
  void SkipCurrentPlotSequences(bool /*skipAllSplittedPlotSteps*/) { NOT_BUILT("skipping a plot"); }
  void UnloadAllPreloadedPlots() { NOT_BUILT("preloaded plots"); }
  void StopCurrentPlotSequence() { NOT_BUILT("plot sequences"); }
};
