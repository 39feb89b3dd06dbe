/*
 * Puts the current sound, fight camera and grid line settings on four switches and carries a flip
 * of one to whoever holds that setting. The values are read on opening, and the handlers are added
 * after them. Leaving is a routine of its own, which asks first and then quits the copy and closes
 * the page.
 */
#include "features/war_chess/pages/result/WCSettingPage.h"

#include "battle/BattleManager.h"
#include "data/settings/GameSettingData.h"
#include "features/union_fight/Events.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/audio/AudioTool.h"

static PageClass<WCSettingPage> wcSettingPageEntry{"WCSettingPage", PopUp};

// The switches show what holds before they can change it.
void WCSettingPage::DoOpen() {
  QXPage::DoOpen();
  // The handler is added after the value is set, so this first setting does not reach it as if the
  // player had flipped the switch.
  const auto begin = [this](UGUISwitcher& switcher, bool isOn, void (WCSettingPage::*change)(bool)) {
    switcher.SetSwithcer(isOn);
    switcher.onValueChange.Add({this, change});
  };
  begin(*audioSwicher, AudioTool::Instance().IsBackgroundMusicOpen(), &WCSettingPage::AudioToggleSet);
  begin(*auduioEfxSwitcher, AudioTool::Instance().IsAudioEffectOpen(), &WCSettingPage::AudioEfxToggleSet);
  // On means that the camera is skipped; anything but 0 counts as on.
  begin(*fightAnimSwitcher, BattleManager::GetSkipWarChessSinglePkCamera() != 0, &WCSettingPage::FightAnimSkipSet);
  begin(*gridLineSwitcher, GameSettings().showWarChessSceneGrid, &WCSettingPage::ShowSceneGrid);
}

static void TellAndSaveSound() {
  EventManager::TriggerEvent(CommonEvent::ON_AudioChanged);
  GameSettingData::SaveToLocal();
}

void WCSettingPage::AudioToggleSet(bool isOn) {
  TellAndSaveSound();
  AudioTool::Instance().SetIsBackgroundMusicOpen(isOn);
}

void WCSettingPage::AudioEfxToggleSet(bool isOn) {
  TellAndSaveSound();
  AudioTool::Instance().SetIsAudioEffectOpen(isOn);
}

void WCSettingPage::FightAnimSkipSet(bool isOn) { BattleManager::RecordSkipWarChessSinglePkCamera(isOn); }

void WCSettingPage::ShowSceneGrid(bool isOn) {
  // The board on show changes at once, while the stored flag is what `DoOpen` reads the next time.
  WarChess().SetSceneGridVisible(isOn);
  GameSettings().showWarChessSceneGrid = isOn;
  GameSettingData::SaveToLocal();
}

Routine WCSettingPage::Leave() {
  // The routine waits here for the answer; a refusal leaves both the copy and this page as they
  // are.
  if (!co_await Confirm(T("War_Chess_Quit"))) co_return;
  WarChess().OnWarChessQuit();
  Close();
}
