/*
 * A small page with a list of effect lines and a confirm button that closes it.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/HomeSample.h"
#include "ui/pages/QXPage.h"

// What all decorations of the player give together.
class HomeDressEffectPage : public QXPage {
 public:
  static void Sample() { sample::ShowHome(); }
  void DoOpen() override;

 private:
  // The list's entry type, filled by DoOpen with finished text.
  struct Line : Component {
    Ui<Text> words{this, "words"};
  };
  void Confirm() { Close(); }

  Cell<Line> buffItem{this, "buffItem"};
  Ui<Button> confirmBtn{this, "confirmBtn", &HomeDressEffectPage::Confirm};
};
