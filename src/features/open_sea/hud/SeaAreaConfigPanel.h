#pragma once
#include "features/player/settings/PlayerInfoSettingSubPage.h"

// The settings as the open sea has them, with the way out.
class SeaAreaConfigPanel : public PlayerInfoSettingSubPage {
 public:
  static Routine AskToLeave();  // the sea, or one of its islands

 private:
  void OnExitBtn() { Run(AskToLeave()); }

  Ui<Button> exitBtn{this, "exitBtn", &SeaAreaConfigPanel::OnExitBtn};
};
