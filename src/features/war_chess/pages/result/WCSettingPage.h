#pragma once
#include "ui/pages/QXPage.h"
#include "ui/selectors/UGUISwitcher.h"

// What the player hears and sees of a copy, and the way out of it.
class WCSettingPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void AudioToggleSet(bool isOn);
  void AudioEfxToggleSet(bool isOn);
  void FightAnimSkipSet(bool isOn);
  void ShowSceneGrid(bool isOn);
  void LeaveWarChess() { Run(Leave()); }
  Routine Leave();

  Ui<UGUISwitcher> audioSwicher{this, "audioSwicher"}, auduioEfxSwitcher{this, "auduioEfxSwitcher"};
  Ui<UGUISwitcher> fightAnimSwitcher{this, "fightAnimSwitcher"}, gridLineSwitcher{this, "gridLineSwitcher"};
  Ui<Button> leaveBtn{this, "leaveBtn", &WCSettingPage::LeaveWarChess};
};
