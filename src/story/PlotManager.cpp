#include "story/PlotManager.h"

#include "framework/core/ClientStep.h"

static void StopPlots() {
  PlotManager::Instance().UnloadAllPreloadedPlots();
  PlotManager::Instance().StopCurrentPlotSequence();
}
static const ClientStep plotManagerStep{ClientStep::StopPlots, &StopPlots};
