#pragma once
#include <optional>

#include "base/Hold.h"
#include "framework/audio/CommonAudioManager.h"

struct TablePlot;

// What a plot changes in the scene around it, and puts back.
class SceneModifications {
 public:
  void TakeSnapshot();                // of the music
  void Apply(const TablePlot& step);  // hides what the step does not want to see, and nothing else
  void RestoreTrack() const;
  void RestoreModifications();  // all but the track

 private:
  static void SetUiVisibility(bool visible);
  void SetBgmActive(bool active);

  std::optional<CommonAudioManager::BgmStateSnapshot> bgmStateSnapshot;
  bool hasPausedBgm = false;
  std::vector<Hold> unseen;
};
