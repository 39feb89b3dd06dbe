/*
 * Declares a row whose frame marks the choice; the page sets it, as the row doesn't know its
 * neighbours.
 */
#pragma once
#include "data/items/BagCell.h"
#include "ui/icons/CommonIcon.h"

// Something that can be handed over.
class TaskHandOverObjectScrollViewItem : public Component {
 public:
  void SetData(const BagCell& cell, Callback<void()> choose);
  void SetSelected(bool isSelected) { frame->SetActive(isSelected); }

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> frame{this, "frame"};
};
