#pragma once
#include "engine/widgets/Choices.h"
#include "features/auto_chess/pages/explain/ImageTutorialSubPage.h"

// The first steps in pictures, below tabs of their own.
class AutoChessTutorialSubPage : public ImageTutorialSubPage {
 public:
 private:
  Choices<Toggle> tabs{this, "tabs", 4, &AutoChessTutorialSubPage::OpenTab};
};
