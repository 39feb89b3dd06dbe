#pragma once
#include "engine/widgets/Button.h"

// Gives clicked buttons a rest of some seconds. Its owner steps it.
class LazyButtonList {
 public:
  void OnClickButton(Button& button, bool bKeep = false);  // `bKeep`: until it is removed
  void RemoveButton(Button& button);
  void Update();

 private:
  struct LazyButton {
    Handle<Button> button;
    double clickTick;
    bool bKeep;
  };
  std::vector<LazyButton> buttonList;
  double lastTick = 0;
};
