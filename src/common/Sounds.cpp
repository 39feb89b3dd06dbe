#include "common/Sounds.h"

#include "queries/TablePlotBlo.h"
#include "ui/UIAudioManager.h"

namespace {
void PlayWhereThereIsRoom(const std::string& clipName, std::initializer_list<int> channels) {
  for (const int type : channels) {
    const AudioChannel& channel = AudioManager::Instance().Channel(type);
    if (channel.CurPlayingCount() < channel.MaxPlaying()) return UIAudioManager::Instance().PlayUIAudio(clipName, type);
  }
}
}

void CommonMethod::PlayUIAudio(const std::string& clipName) { UIAudioManager::Instance().PlayUIAudio(clipName); }
void CommonMethod::StopUIAudio(const std::string& clipName) { UIAudioManager::Instance().StopUIAudio(clipName); }

void CommonMethod::PlayUIAudioAutoSwitchChannel(const std::string& clipName) {
  PlayWhereThereIsRoom(clipName, {CHANNEL_TYPE_UI, CHANNEL_TYPE_UI_2});
}

void CommonMethod::PlayAudioAutoSwitchChannel(const std::string& clipName) {
  PlayWhereThereIsRoom(clipName, {CHANNEL_TYPE_UI, CHANNEL_TYPE_UI_2, CHANNEL_TYPE_AUDIO_EFFECT});
}

bool CommonMethod::IsAudioCopyRightEnable(std::string_view audioName) {
  const auto file = audioName.substr(audioName.rfind('/') + 1);
  const auto* row = TablePlotBlo::GetCopyrightFilesFilter(file, CopyrightFilterFileType::PlotAudio);
  return !row || row->copyrightProblem != 1;
}
