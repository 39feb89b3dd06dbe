#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"

// The tab of one lesson.
class TutorialSubPageTab : public Component {
 public:
  void SetTab(const std::string& tabName, int openIdx, Callback<void(int)> open);
  void Choose() { toggle->SetOn(true); }

 private:
  Ui<Text> tabNameText{this, "tabNameText"};
  Ui<Toggle> toggle{this, "toggle"};
};
