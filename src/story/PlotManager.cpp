#include "story/PlotManager.h"

#include "startup/ClientStep.h"

static void StopPlots() {
  PlotManager::Instance().UnloadAllPreloadedPlots();
  PlotManager::Instance().StopCurrentPlotSequence();
}
static const ClientStep plotManagerStep{ClientStep::StopPlots, &StopPlots};
