#pragma once
#include "features/team/BuffDescItem.h"
#include "ui/pages/QXPage.h"

// The manual of the buffs.
class BuffDescPage : public Page {
 public:
  void DoOpen() override;

 private:
  Cell<BuffDescItem> buffDescItemPrefab{this, "buffDescItemPrefab"};
  Ui<Node> grid{this, "grid"};
  Ui<Button> close{this, "close", &BuffDescPage::Close};
};
