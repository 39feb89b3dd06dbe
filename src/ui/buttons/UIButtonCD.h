#pragma once
#include "engine/widgets/Button.h"
#include "framework/time/CdManager.h"

// Lets its button rest for a while after a press: `rest->StartCD();`. All buttons of one cool-down rest together.
class UIButtonCD : public Component {
 public:
  void OnCreate() override;
  void Init();  // as the cool-down stands now
  void StartCD();

 private:
  void Restore() { button->SetInteractable(true); }

  Setting<CDEnum> cdEnum{this, "cdEnum", CDEnum::None};
  Setting<int> cd{this, "cd", 10};  // seconds
  Needs<Button> button{this};
};
extern template ClassInfo& ClassInfo::Of<UIButtonCD>();
