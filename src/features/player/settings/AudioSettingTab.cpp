#include "features/player/settings/AudioSettingTab.h"

#include "framework/audio/AudioTool.h"

static Class<AudioSettingTab> audioSettingTabEntry{"AudioSettingTab"};

void AudioSettingTab::OpenTab(int) {
  using playerSettings::PlaysVoice;
  node.SetActive(true);
  AudioSwitcher = AudioTool::Instance().IsBackgroundMusicOpen();
  AudioEffectSwitcher = AudioTool::Instance().IsAudioEffectOpen();
  wifiSwitcher = PlaysVoice(Mark::DontPlayWithoutWifi);
  worldSwitcher = PlaysVoice(Mark::World);
  societyEffectSwitcher = PlaysVoice(Mark::Society);
  teamEffectSwitcher = PlaysVoice(Mark::Team);
}
