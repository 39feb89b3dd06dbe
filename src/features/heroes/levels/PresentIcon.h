#pragma once
#include "features/heroes/CostItemCell.h"

// A gift, how many the player has of it, and the button that gives one away.
class PresentIcon : public CostItemCell {
 public:
  void InitPresentCell(int id);
  void UseCell();  // one has been given
  int Num() const { return num; }
  int Id() const { return id; }

  Ui<Button> sendButton{this, "sendButton"};

 private:
  void ShowNum();

  Ui<Text> LeftText{this, "LeftText"};
  int64_t num = 0;
  int id = 0;
};
