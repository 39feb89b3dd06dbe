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
  void UnloadAllPreloadedPlots() { NOT_BUILT("preloaded plots"); }
  void StopCurrentPlotSequence() { NOT_BUILT("plot sequences"); }
};
