#pragma once
#include "ui/pages/QXPage.h"

// How the player takes part in the team's talk. Nothing depends on it yet.
class TeamVoicePage : public QXPage {
 private:
  void OnOK() { Close(); }
  void OnCancle() { Close(); }

  UiList<Toggle> toggles{this, "toggles", 3};
  Ui<Button> okBtn{this, "okBtn", &TeamVoicePage::OnOK};
  Ui<Button> cancelBtn{this, "cancelBtn", &TeamVoicePage::OnCancle};
};
