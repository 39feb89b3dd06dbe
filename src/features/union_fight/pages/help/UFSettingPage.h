/*
 * Declares a pop-up of switches that are tied to the stored settings, plus the button that leaves
 * the fight; each switch has a handler of its own.
 */
#pragma once
#include "ui/pages/QXPage.h"
#include "ui/selectors/UGUISwitcher.h"

// What the player hears and sees of a sea fight, and the way out of it.
class UFSettingPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Init();
  void AudioToggleSet(bool isOn);
  void AudioEffectToggleSet(bool isOn);
  void SetUFAutoVoice(bool isOn);
  void SetWorldAutoVoice(bool isOn);
  void SetSocietyAutoVoice(bool isOn);
  void SetTeamAutoVoice(bool isOn);
  void SetUFHideUI(bool isOn);
  void OnExitUF() { Run(Leave()); }
  // Static, so that the coroutine holds no pointer to the page while it waits for the answer.
  static Routine Leave();

  using Self = UFSettingPage;
  Ui<UGUISwitcher> AudioSwitcher{this, "AudioSwitcher"}, AudioEffectSwitcher{this, "AudioEffectSwitcher"};
  Ui<UGUISwitcher> unionFightSwitcher{this, "unionFightSwitcher"}, worldSwitcher{this, "worldSwitcher"};
  Ui<UGUISwitcher> societyEffectSwitcher{this, "societyEffectSwitcher"}, teamEffectSwitcher{this, "teamEffectSwitcher"};
  Ui<UGUISwitcher> ufHideUfUISwitcher{this, "ufHideUfUISwitcher"};
  Ui<Button> exitBtn{this, "exitBtn", &Self::OnExitUF};
};
