#pragma once
#include "ui/pages/QXPage.h"
#include "ui/shared_pages/BuffDescItem.h"

// The manual of the buffs.
class BuffDescPage : public Page {
 public:
  void DoOpen() override;

 private:
  Cell<BuffDescItem> buffDescItemPrefab{this, "buffDescItemPrefab"};
  Ui<Node> grid{this, "grid"};
  Ui<Button> close{this, "close", &BuffDescPage::Close};
};
