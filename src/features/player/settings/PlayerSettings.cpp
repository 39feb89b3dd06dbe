#include "features/player/settings/PlayerSettings.h"

#include "features/player/Events.h"
#include "features/union_fight/Events.h"
#include "framework/audio/AudioTool.h"

namespace {
struct VoiceMark {
  int mark;
  GameEvent<> changed;
};
constexpr VoiceMark voiceMarks[] = {
    {AutoVoiceCheckBoxEnum::DontPlayWithoutWifi, CommonEvent::ON_WifiAutoVoiceChanged},
    {AutoVoiceCheckBoxEnum::World, CommonEvent::ON_WorldVoiceChanged},
    {AutoVoiceCheckBoxEnum::Society, CommonEvent::ON_SocietyVoiceChanged},
    {AutoVoiceCheckBoxEnum::Team, CommonEvent::ON_TeamVoiceChanged},
    {AutoVoiceCheckBoxEnum::Current, CommonEvent::ON_CurrentVoiceChanged},
};

void TellOfAudio() {
  EventManager::TriggerEvent(CommonEvent::ON_AudioChanged);
  GameSettingData::SaveToLocal();
}
}

void playerSettings::SetMusic(bool isOn) {
  auto& audio = AudioTool::Instance();
  if (audio.IsBackgroundMusicOpen() == isOn) return;
  TellOfAudio();
  audio.SetIsBackgroundMusicOpen(isOn);
}

void playerSettings::SetSoundEffects(bool isOn) {
  auto& audio = AudioTool::Instance();
  if (audio.IsAudioEffectOpen() == isOn) return;
  TellOfAudio();
  audio.SetIsAudioEffectOpen(isOn);
}

bool playerSettings::PlaysVoice(int mark) { return GameSettings().voiceCheckMarks & mark; }

void playerSettings::SetAutoVoice(int mark, bool isOn) {
  if (PlaysVoice(mark) == isOn) return;
  GameSettings().voiceCheckMarks ^= mark;
  if (const auto* entry = Find(voiceMarks, &VoiceMark::mark, mark)) EventManager::TriggerEvent(entry->changed);
  GameSettingData::SaveToLocal();
}

bool playerSettings::Keep(bool& setting, bool value) {
  if (std::exchange(setting, value) == value) return false;
  GameSettingData::SaveToLocal();
  return true;
}
