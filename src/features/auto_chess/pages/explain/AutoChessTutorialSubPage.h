#pragma once
#include "engine/widgets/Choices.h"
#include "ui/tutorials/ImageTutorialSubPage.h"

// The first steps in pictures, below tabs of their own.
class AutoChessTutorialSubPage : public ImageTutorialSubPage {
 public:
 private:
  Choices<Toggle> tabs{this, "tabs", 4, &AutoChessTutorialSubPage::OpenTab};
};
