#pragma once
#include "engine/widgets/Toggle.h"
#include "ui/tutorials/ImageTutorialSubPage.h"

// The first steps in pictures, below tabs of their own.
class AutoChessTutorialSubPage : public ImageTutorialSubPage {
 public:
  void OnCreate() override;

 private:
  UiList<Toggle> tabs{this, "tabs", 4};
};
