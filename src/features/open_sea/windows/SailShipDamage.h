#pragma once
#include "engine/text/Text.h"
#include "ui/pages/QXPage.h"

// The player's ship has sunk, and is back in a moment.
class SailShipDamage : public QXPage {
 public:
  static constexpr auto Intended = "closes close";  // by itself
  void DoOpen() override;

 private:
  Routine AwaitReturn();

  Ui<Text> remainTimeText{this, "remainTimeText"};
};
