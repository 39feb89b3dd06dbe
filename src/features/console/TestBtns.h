#pragma once
#include "features/console/GMUICombine.h"
#include "ui/pages/QXPage.h"

// Opens pages and modes that a developer would have to play long for. `./run --page TestBtns` shows it.
class TestBtns : public QXPage {
 public:
  void DoOpen() override;

 private:
  Routine CombineGem();
  std::vector<GMFunction> Modes();

  Cell<GMUICombine> testBtnPrefab{this, "testBtnPrefab"}, pageBtn{this, "pageBtn"};
  const std::vector<GMFunction> modes = Modes();
};
