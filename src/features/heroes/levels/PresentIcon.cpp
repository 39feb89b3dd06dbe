/*
 * Shows how many of a gift are left and lets the button work only while there is one.
 */
#include "features/heroes/levels/PresentIcon.h"

#include "data/player/StaticData.h"
#include "protocol/Enumerations.h"

static Class<PresentIcon> presentIconEntry{"PresentIcon"};

void PresentIcon::InitPresentCell(int itemId) {
  id = itemId;
  num = Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM);
  LoadCell(itemId, 0, false);
  ShowNum();
}

void PresentIcon::UseCell() {
  // Counts down from the number read at the start, without asking the bag again.
  num = std::max<int64_t>(num - 1, 0);
  ShowNum();
}

void PresentIcon::ShowNum() {
  LeftText = num;
  sendButton->SetInteractable(num > 0);
}
