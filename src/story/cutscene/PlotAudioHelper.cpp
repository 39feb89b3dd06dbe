/*
 * Looks up plot audio ids in their table and hands the asset paths to the common audio manager.
 * Preloading and playing build the same path for the same channel.
 */
#include "story/cutscene/PlotAudioHelper.h"

#include "assets/AssetPrefixes.h"
#include "framework/audio/AudioChannelDefine.h"
#include "queries/TablePlotBlo.h"

std::string PlotAudioHelper::GetPlotAudioAssetPath(std::string_view plotAudioId) {
  const auto* row = plotAudioId.empty() ? nullptr : TablePlotBlo::GetTablePlotAudio(plotAudioId);
  return row && row->enable == 1 && !row->audio.empty() ? AssetPrefixes::audioPrefix + std::string(row->audio) : "";
}

bool PlotAudioHelper::PreloadPlotAudio(std::string_view plotAudioId) {
  return CommonAudioManager::Instance().PreloadAudio(GetPlotAudioAssetPath(plotAudioId), CHANNEL_TYPE_AUDIO_EFFECT);
}

CommonAudioManager::Operation PlotAudioHelper::PlayPlotAudio(std::string_view plotAudioId) {
  return CommonAudioManager::Instance().PlayAudio(GetPlotAudioAssetPath(plotAudioId), CHANNEL_TYPE_AUDIO_EFFECT);
}

void PlotAudioHelper::ChangePlotBgm(std::string_view plotAudioId) {
  auto& audio = CommonAudioManager::Instance();
  // Special names are no table ids, so they have to be caught before the lookup.
  if (CommonAudioManager::IsSpecialBgmName(plotAudioId)) return audio.PlayBgm(std::string(plotAudioId));
  std::string path = GetPlotAudioAssetPath(plotAudioId);
  // The music call takes the name without the prefix added above. An empty path leaves the current
  // music alone.
  if (!path.empty()) audio.PlayBgm(path.substr(strlen(AssetPrefixes::audioPrefix)));
}
