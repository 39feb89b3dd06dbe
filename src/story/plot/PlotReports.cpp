/*
 * Tells the server that a step of a plot starts or ends, and waits a limited time for its word.
 * Listen has to be in place for that, as its handlers set the flags that the two routines wait on.
 * It also keeps the player's plot history up to date.
 */
#include "story/plot/PlotReports.h"

#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "protocol/system.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneNames.h"
#include "story/Events.h"
#include "tables/TablePlot.h"

static const LoginDataEntry<PlotReports> plotReportsEntry;

namespace {
void Remember(const TablePlot& step) {
  if (step.isOnlyOnce != 0) Me().AddPlotToHistory(step.id);
}

// Takes the flag by reference to see it change, so the object that holds it must outlive the wait.
Routine AwaitWord(const bool& isKnown, float timeout) {
  const double until = TheClock().unscaledTime + timeout;
  co_await Until([&isKnown, until] { return isKnown || TheClock().unscaledTime >= until; });
}
}

void PlotReports::Listen() {
  On([this](const msg::SCPlayerPlotStart&) { isStartKnown = true; });
  On([this](const msg::SCPlayerPlotEnd&) { isEndKnown = !leadsAway; });  // the way ends the plot
  On([this](const msg::ErrorMessage& refusal) {
    // A refusal is an answer too, and spares the player the rest of the timeout.
    isStartKnown |= refusal.opcode == msg::SCPlayerPlotStart::Id;
    isEndKnown |= refusal.opcode == msg::SCPlayerPlotEnd::Id || refusal.opcode == msg::SCScenePreEnter::Id;
  });
  On([](const msg::SCPlayerPlotHistory& history) {
    Me().SetPlotHistoryData(history.plotIds);
    EventManager::TriggerEvent(CommonEvent::ON_PLOT_HISTORY_REFRESH);
  });
}

// One that is broken off counts as seen.
Routine PlotReports::DoPlotStart(const TablePlot& step) {
  constexpr float timeout = 3;
  Remember(step);
  // Cleared before the message goes out, so that an earlier answer does not count for this step.
  isStartKnown = false;
  Tell(msg::CSPlayerPlotStart{.plotId = step.id});
  co_await AwaitWord(isStartKnown, timeout);
}

Routine PlotReports::DoPlotEnd(const TablePlot& step, bool isSkip) {
  constexpr float timeout = 15;
  Remember(step);
  isEndKnown = false;
  // Set before telling, because the handler reads it. If the step leads to another scene, the
  // reply alone does not end the wait.
  leadsAway = LeadsElsewhere(step);
  Tell(msg::CSPlayerPlotEnd{.plotId = step.id, .isSkip = isSkip});
  co_await AwaitWord(isEndKnown, timeout);
}

bool PlotReports::LeadsElsewhere(const TablePlot& step) {
  const auto* area = TableSceneBlo::GetTableSceneAreaById(step.playerEndPosId);
  // An end position without an area counts as staying in this scene.
  return area && area->sceneId != CommonMethod::GetCurrentSceneId();
}

void PlotReports::RefreshPlotHistory() { Tell(msg::CSPlayerPlotHistory{}); }
