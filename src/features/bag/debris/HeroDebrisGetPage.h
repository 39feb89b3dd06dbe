#pragma once
#include "ui/pages/QXPage.h"

// Celebrates a hero who was put together from fragments. It opens with the hero's id.
class HeroDebrisGetPage : public QXPage {
 public:
  static constexpr auto Intended = "close";  // it goes by itself
  static int Sample() { return 112002; }
  void DoOpen() override;

 private:
  Routine CloseSoon();

  Ui<Node> root{this, "root"};
};
