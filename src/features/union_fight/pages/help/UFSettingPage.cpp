/*
 * Binds seven switches to the player's sound, voice and display settings and offers the way out of
 * a fight. Init gives each switch its present value and its handler. The handlers announce a
 * change through an event and save the settings locally; the voice channels share one bit mask.
 * Leaving asks for confirmation unless a replay is running.
 */
#include "features/union_fight/pages/help/UFSettingPage.h"

#include "data/settings/GameSettingData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/audio/AudioTool.h"

static PageClass<UFSettingPage> ufSettingPageEntry{"UFSettingPage", PopUp};

void UFSettingPage::DoOpen() {
  QXPage::DoOpen();
  Init();
}

// The switches show what holds before they can change it.
void UFSettingPage::Init() {
  const auto begin = [this](UGUISwitcher& switcher, bool isOn, void (Self::*change)(bool)) {
    switcher.SetSwithcer(isOn);
    switcher.onValueChange.Add({this, change});
  };
  const auto& settings = GameSettings();
  const auto plays = [&](int voice) { return (settings.voiceCheckMarks & voice) != 0; };
  begin(*AudioSwitcher, AudioTool::Instance().IsBackgroundMusicOpen(), &Self::AudioToggleSet);
  begin(*AudioEffectSwitcher, AudioTool::Instance().IsAudioEffectOpen(), &Self::AudioEffectToggleSet);
  begin(*unionFightSwitcher, settings.ufListenState, &Self::SetUFAutoVoice);
  begin(*worldSwitcher, plays(AutoVoiceCheckBoxEnum::World), &Self::SetWorldAutoVoice);
  begin(*societyEffectSwitcher, plays(AutoVoiceCheckBoxEnum::Society), &Self::SetSocietyAutoVoice);
  begin(*teamEffectSwitcher, plays(AutoVoiceCheckBoxEnum::Team), &Self::SetTeamAutoVoice);
  begin(*ufHideUfUISwitcher, settings.ufHideUI, &Self::SetUFHideUI);
}

// Values in GameSettings must be written before this call, since listeners may read them during
// the event and the save stores what stands there afterwards.
static void TellAndSave(GameEvent<> event) {
  EventManager::TriggerEvent(event);
  GameSettingData::SaveToLocal();
}

static void SetVoice(int voice, bool isOn, GameEvent<> event) {
  int& marks = GameSettings().voiceCheckMarks;
  // Sets or clears one channel and keeps the others: marks 5 with voice 4 switched off gives 1,
  // and switched on again gives 5.
  marks = isOn ? marks | voice : marks & ~voice;
  TellAndSave(event);
}

void UFSettingPage::AudioToggleSet(bool isOn) {
  TellAndSave(CommonEvent::ON_AudioChanged);
  AudioTool::Instance().SetIsBackgroundMusicOpen(isOn);
}

void UFSettingPage::AudioEffectToggleSet(bool isOn) {
  TellAndSave(CommonEvent::ON_AudioChanged);
  AudioTool::Instance().SetIsAudioEffectOpen(isOn);
}

void UFSettingPage::SetUFAutoVoice(bool isOn) {
  GameSettings().ufListenState = !GameSettings().ufListenState;
  SetVoice(AutoVoiceCheckBoxEnum::UnionFight, isOn, CommonEvent::ON_UFListenState);
}

void UFSettingPage::SetWorldAutoVoice(bool isOn) {
  SetVoice(AutoVoiceCheckBoxEnum::World, isOn, CommonEvent::ON_WorldVoiceChanged);
}
void UFSettingPage::SetSocietyAutoVoice(bool isOn) {
  SetVoice(AutoVoiceCheckBoxEnum::Society, isOn, CommonEvent::ON_SocietyVoiceChanged);
}
void UFSettingPage::SetTeamAutoVoice(bool isOn) {
  SetVoice(AutoVoiceCheckBoxEnum::Team, isOn, CommonEvent::ON_TeamVoiceChanged);
}

void UFSettingPage::SetUFHideUI(bool isOn) {
  // UFRunMapPage rereads ufHideUI when the event comes, so the value is set first.
  GameSettings().ufHideUI = isOn;
  TellAndSave(CommonEvent::ON_UFHideUI);
}

Routine UFSettingPage::Leave() {
  auto& fight = UnionFightBattleCtrl::Instance();  // nobody misses who leaves a recording
  // In a replay the left side is already true, so no box opens; in a live fight nothing is sent
  // unless the player agrees.
  if (fight.isReplay ||
      co_await Confirm({.title = T("Tip"), .content = T("exitUFConfirm"), .boxType = BoxType::TwoButtom}))
    fight.SendQuitUnionFight();
}
