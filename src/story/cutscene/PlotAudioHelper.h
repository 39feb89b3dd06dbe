#pragma once
#include "framework/audio/CommonAudioManager.h"

// Voices and music of stories, by their ids in `TablePlotAudio`. An unknown or barred one is silent.
struct PlotAudioHelper {
  static std::string GetPlotAudioAssetPath(std::string_view plotAudioId);  // empty if there is none
  static bool PreloadPlotAudio(std::string_view plotAudioId);
  static CommonAudioManager::Operation PlayPlotAudio(std::string_view plotAudioId);
  static void ChangePlotBgm(std::string_view plotAudioId);  // or one of the `CommonAudioSpecialNames`
};
