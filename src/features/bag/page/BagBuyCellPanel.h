#pragma once
#include "data/items/BagContainer.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"

class BagBuyCellItem : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Ui<Text> text{this, "text"};
};

// Sells room in the bag: a cell, a row, or all that is left.
class BagBuyCellPanel : public Component {
 public:
  void OpenPanel(const std::shared_ptr<BagCell>& cell);

 private:
  struct Offer {
    int64_t price = 0;  // 0: the tables have none, and nothing is offered
    int count = 0;
  };
  enum Section { OneCell, OneRow, AllCells };
  static Offer GetPrice(int bagType, int section);
  void Confire();
  void Close();

  UiList<BagBuyCellItem> objs{this, "objs", 3};
  Ui<Button> confireBtn{this, "confireBtn", &BagBuyCellPanel::Confire};
  Ui<Button> cancleBtn{this, "cancleBtn", &BagBuyCellPanel::Close};
  std::shared_ptr<BagCell> bagCell;
  std::array<Offer, 3> offers;
};
