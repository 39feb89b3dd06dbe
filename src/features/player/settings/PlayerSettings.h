#pragma once
#include "data/settings/GameSettingData.h"
#include "engine/widgets/Toggle.h"
#include "framework/events/EventManager.h"

// What the switches of the settings do. A switch also reports the value that code gave it, which changes nothing.
namespace playerSettings {
void SetMusic(bool isOn);
void SetSoundEffects(bool isOn);

bool PlaysVoice(int mark);  // one of AutoVoiceCheckBoxEnum
void SetAutoVoice(int mark, bool isOn);

// Keeps one of the settings; false where it is as before.
bool Keep(bool& setting, bool value);

// The values of the toggles, in their order.
inline constexpr FPSLimit frameRates[] = {FPSLimit::FPSLow, FPSLimit::FPSMidium, FPSLimit::FPSHigh, FPSLimit::FPSUltra};
inline constexpr GeneralQualitySetting qualities[] = {
    GeneralQualitySetting::QualityLow, GeneralQualitySetting::QualityMid, GeneralQualitySetting::QualityHigh};

template <class Value, size_t N>
void ShowChoice(const UiList<Toggle>& toggles, const Value (&values)[N], Value chosen) {
  for (size_t i = 0; i < std::min(N, toggles.size()); ++i) toggles[i].SetQuiet(values[i] == chosen);
}

// Calls the owner's operation with the value of each toggle that the player turns on.
template <class Owner, class Value, size_t N>
void HearChoice(const UiList<Toggle>& toggles, const Value (&values)[N], Owner* owner, void (Owner::*choose)(Value)) {
  for (size_t i = 0; i < std::min(N, toggles.size()); ++i) {
    toggles[i].onChange.Add([owner, choose, value = values[i]](bool isOn) {
      if (isOn) (owner->*choose)(value);
    });
  }
}
}
