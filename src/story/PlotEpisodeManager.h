#pragma once
#include "base/Callback.h"
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// Plays a few lines of talk over whatever is on the screen.
class PlotEpisodeManager : public Singleton_Plano<PlotEpisodeManager> {
 public:
  void PlayPlotEpisode(int /*id*/, Callback<void()> /*beginAction*/, Callback<void()> endAction) {
    NOT_BUILT("plot episodes");
    endAction();
  }
  void Skip() { NOT_BUILT("plot episodes"); }
};
