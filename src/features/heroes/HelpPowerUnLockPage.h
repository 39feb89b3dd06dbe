#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Tells that a hero does not lend its power yet.
class HelpPowerUnLockPage : public QXPage {
 public:
  using Parameter = int;  // the hero's id
  static Parameter Sample() { return 112001; }
  void DoOpen() override;

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> words{this, "words"};
};
