#pragma once
#include "features/player/settings/BaseSettingTabPage.h"
#include "features/player/settings/PlayerSettings.h"
#include "ui/selectors/UGUISwitcher.h"

// What is heard, and which voice messages play by themselves.
class AudioSettingTab : public BaseSettingTabPage {
 public:
  int SettingId() const override { return Audio; }
  void OpenTab(int prevId) override;
  void CloseTab(int) override { node.SetActive(false); }

 private:
  using Mark = AutoVoiceCheckBoxEnum;
  void AudioToggleSet(bool isOn) { playerSettings::SetMusic(isOn); }
  void AudioEffectToggleSet(bool isOn) { playerSettings::SetSoundEffects(isOn); }
  void SetWifiAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::DontPlayWithoutWifi, isOn); }
  void SetWorldAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::World, isOn); }
  void SetSocietyAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::Society, isOn); }
  void SetTeamAutoVoice(bool isOn) { playerSettings::SetAutoVoice(Mark::Team, isOn); }

  Ui<UGUISwitcher> AudioSwitcher{this, "AudioSwitcher", &AudioSettingTab::AudioToggleSet};
  Ui<UGUISwitcher> AudioEffectSwitcher{this, "AudioEffectSwitcher", &AudioSettingTab::AudioEffectToggleSet};
  Ui<UGUISwitcher> wifiSwitcher{this, "wifiSwitcher", &AudioSettingTab::SetWifiAutoVoice};
  Ui<UGUISwitcher> worldSwitcher{this, "worldSwitcher", &AudioSettingTab::SetWorldAutoVoice};
  Ui<UGUISwitcher> societyEffectSwitcher{this, "societyEffectSwitcher", &AudioSettingTab::SetSocietyAutoVoice};
  Ui<UGUISwitcher> teamEffectSwitcher{this, "teamEffectSwitcher", &AudioSettingTab::SetTeamAutoVoice};
};
