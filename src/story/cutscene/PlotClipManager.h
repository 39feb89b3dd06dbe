#pragma once
#include <list>

#include "story/cutscene/PlotClip.h"
#include "story/plot/CanvasManager.h"

class PlotUI;

// Plays one cutscene at a time, under the overlay of texts and pictures.
class PlotClipManager : public CanvasManager<PlotClipManager> {
 public:
  struct Notices {
    Callback<void()> onBegin{}, onSkip{}, onEnd{}, onUnload{};
    Callback<void()> onFail{};  // in place of all others
  };
  void PlayPlotClip(const TablePlotClip& row, Notices notices);
  void Skip();     // once it has begun
  void DoReset();  // at once, and without telling
  PlotClip* GetCurrentPlotClip() const { return clip; }

  // Keeps its resources in memory until it is played.
  void Preload(int plotClipId);
  void UnloadAllPreloadedResources() { preloaded.clear(); }

  void OnCreate() override;
  void OnDestroy() override { DoReset(); }

 private:
  void OnClipBegin();
  void OnClipEnd();
  void OnClipFail();
  Routine Unload();
  void EndClip();

  enum class Phase { Idle, Loading, Playing, Ending };
  Phase phase = Phase::Idle;
  Notices notices;
  Handle<PlotClip> clip;
  Handle<PlotUI> plotUI;
  std::list<std::pair<int, AssetReference>> preloaded;  // the oldest first
};
