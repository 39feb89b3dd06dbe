#pragma once
#include <optional>

#include "framework/audio/CommonAudioManager.h"

struct TablePlot;

// What a plot changes in the scene around it, and puts back.
class SceneModifications {
 public:
  void TakeSnapshot();                // the player stops, and the music is noted
  void Apply(const TablePlot& step);  // hides what the step does not want to see, and shows all else
  void RestoreTrack() const;
  void RestoreModifications();  // all but the track

  static void SetCutsceneOn(bool isOn);  // which brings lights and cameras of its own

 private:
  static void SetUiVisibility(bool visible);
  void SetBgmActive(bool active);

  std::optional<CommonAudioManager::BgmStateSnapshot> bgmStateSnapshot;
  bool hasPausedBgm = false;
};
