#pragma once
#include "engine/widgets/Button.h"

// The choice of the client's language. Its outline says which button stands for which.
class PlayerInfoSwitchLangSubPage : public Component {
 public:
  void SelectLanguage(const std::string& langCode);
  void CloseLanguagePanel() { node.SetActive(false); }

 private:
  Ui<Button> closeBtn{this, "closeBtn", &PlayerInfoSwitchLangSubPage::CloseLanguagePanel};
};
