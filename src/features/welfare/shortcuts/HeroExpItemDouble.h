#pragma once
#include "features/welfare/ActivitySubContent.h"

// A poster of an activity that has a place of its own: its days, and the way there.
class HeroExpItemDouble : public ActivitySubContent {
 public:
  void Request() override;  // nothing: all of it stands in the tables

 private:
  void OnButtonClick();

  Ui<Button> buttonClick{this, "buttonClick", &HeroExpItemDouble::OnButtonClick};
};
