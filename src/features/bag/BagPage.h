#pragma once
#include "base/Log.h"
#include "ui/pages/QXPage.h"

struct BagCell;

// What the player carries.
class BagPage : public QXPage {
 public:
  void SelectOneItem(const std::shared_ptr<BagCell>& /*cell*/) { NOT_BUILT("choosing a cell of the bag"); }
};
