/*
 * Shows the lines of an episode in turn, moved on by a button or by the time a line is given.
 * NextStep and Skip only change `current`, and ShowCurrentStep then shows the line there or, past
 * the last one, ends the episode and tells the caller.
 */
#include "story/plot/PlotEpisodeManager.h"

#include "engine/routines/Errand.h"
#include "engine/templates/Class.h"
#include "queries/TablePlotBlo.h"
#include "scene/SceneNames.h"

static Class<PlotEpisodeManager> plotEpisodeManagerEntry{"PlotEpisodeManager"};

void PlotEpisodeManager::PlayPlotEpisode(int id, Callback<void()> beginAction, Callback<void()> endAction,
                                         Callback<void()> skipAction, bool hideWhenEnd) {
  onEnd = std::move(endAction);
  onSkip = std::move(skipAction);
  isSkip = false;
  hidesWhenEnd = hideWhenEnd;
  beginAction();
  const auto rows = TablePlotBlo::GetTablePlotEpisodeStep(id);
  steps.assign(rows.begin(), rows.end());
  // Stable, so that rows with the same Step keep the order they came in.
  std::ranges::stable_sort(steps, {}, &TablePlotEpisodeStep::Step);
  current = 0;
  ShowCurrentStep();
}

void PlotEpisodeManager::NextStep() {
  ++current;
  ShowCurrentStep();
}

void PlotEpisodeManager::Skip() {
  isSkip = true;
  current = steps.size();
  ShowCurrentStep();
}

void PlotEpisodeManager::ShowCurrentStep() {
  // Stops the timer of the line before, which would otherwise cut the next line short after a tap.
  StopAll();
  if (current < steps.size()) {
    const TablePlotEpisodeStep& line = *steps[current];
    talkerNameText = CommonMethod::ConvertSpecialName(line.TalkerName);
    content = CommonMethod::ConvertSpecialName(line.Content);
    step.SetActive(true);
    const Errand::Part apart(nullptr);  // the player need not wait for it
    if (line.Duration > 0) Run(AdvanceAfter(line.Duration));
    return;
  }
  if (hidesWhenEnd) HideStepUI();
  steps.clear();
  // Both are taken out before either is called, so that a callback may begin a new episode without
  // losing the new callbacks.
  const auto skipped = std::exchange(onSkip, nullptr), ended = std::exchange(onEnd, nullptr);
  if (isSkip) skipped();
  ended();
}

Routine PlotEpisodeManager::AdvanceAfter(float seconds) {
  co_await RealSeconds(seconds);
  NextStep();
}

void PlotEpisodeManager::DoReset() {
  StopAll();
  steps.clear();
  onEnd = onSkip = nullptr;
  HideStepUI();
}
