/*
 * Shows one cutscene at a time and passes its notices on. The phase goes from idle through
 * loading, playing and ending back to idle, and decides which calls still count. The plot UI is up
 * while a clip plays, and the clip is released a second after its end.
 */
#include "story/cutscene/PlotClipManager.h"

#include "assets/AssetPrefixes.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "queries/TablePlotBlo.h"
#include "story/plot/PlotUI.h"
#include "ui/widgets/Spawn.h"

static Class<PlotClipManager> plotClipManagerEntry{"PlotClipManager"};

void PlotClipManager::OnCreate() {
  CanvasManager::OnCreate();
  plotUI = Spawn<PlotUI>("restobundle/Plot/PlotUI", node);
  // A bare UI stands in, so that the later calls to show and hide it have a target.
  if (!plotUI) plotUI = MakeNode("PlotUI", &node).Add<PlotUI>();
  plotUI->HideUI();
}

void PlotClipManager::PlayPlotClip(const TablePlotClip& row, Notices given) {
  // Drops a running clip without any notice to its owner. It has to come before the new notices
  // are stored, as it empties them.
  DoReset();
  notices = std::move(given);
  phase = Phase::Loading;
  Node& stage = MakeNode(fmt::format("plotclip_{}", row.PlotClipId));
  stage.Survive();
  clip = stage.Add<PlotClip>();
  clip->Play(row, {.onBegin = {this, &PlotClipManager::OnClipBegin},
                   .onEnd = {this, &PlotClipManager::OnClipEnd},
                   .onFail = {this, &PlotClipManager::OnClipFail}});
}

void PlotClipManager::OnClipBegin() {
  phase = Phase::Playing;
  plotUI->ShowUI();
  notices.onBegin();
}

void PlotClipManager::Skip() {
  if (phase != Phase::Playing) return;
  notices.onSkip();
  OnClipEnd();
}

void PlotClipManager::OnClipEnd() {
  // After a skip the clip runs on until it is unloaded and may reach its own end in that second,
  // which must not count again.
  if (phase != Phase::Playing) return;
  phase = Phase::Ending;
  plotUI->HideUI();
  // Started before the notice, so that a handler which plays another clip cancels this unloading
  // instead of losing the new clip to it.
  Run(Unload());
  notices.onEnd();
}

// The last picture stays while the screen is being covered.
Routine PlotClipManager::Unload() {
  co_await Seconds(1);
  // Copied because EndClip empties the notices, and called last so that it may start another clip.
  const auto onUnload = notices.onUnload;
  EndClip();
  onUnload();
}

void PlotClipManager::OnClipFail() {
  const auto onFail = notices.onFail;
  EndClip();
  onFail();
}

void PlotClipManager::EndClip() {
  phase = Phase::Idle;
  notices = {};
  if (clip) std::exchange(clip, nullptr)->Release();
}

void PlotClipManager::DoReset() {
  StopAll();
  if (plotUI) plotUI->HideUI();
  EndClip();
}

void PlotClipManager::Preload(int plotClipId) {
  constexpr size_t maxPreloadedPlotClipCount = 2;
  const auto* row = TablePlotBlo::GetTablePlotClip(plotClipId);
  if (!row || std::ranges::count(preloaded | std::views::keys, plotClipId) > 0) return;
  // The oldest gives way: with 1 and 2 held, 3 leaves 2 and 3. Asking again for a held one doesn't
  // renew its place.
  if (preloaded.size() >= maxPreloadedPlotClipCount) preloaded.pop_front();
  preloaded.emplace_back(plotClipId, AssetReference(AssetPrefixes::plotCutscenePrefix + std::string(row->PoltResName)));
}
