#pragma once
#include <string_view>
#include <vector>

// How loud a spoken line is over its time, so that a face can move with it.
struct PlotAudioVolumeInfo {
  float duration = 0;               // seconds
  int sampleRate = 0;               // values a second
  std::vector<float> volumeData{};  // 0 to 1

  float GetVolume(float time, bool interpolate = false) const;  // past the end it stays

  // Guessed from its text: each letter takes a moment, and a comma is silent. Without letters nothing is said.
  static PlotAudioVolumeInfo OfText(std::string_view content);
};
