/*
 * Switches a tab button between its chosen and unchosen looks, and passes clicks on with its
 * clickType unless SetLock has barred them.
 */
#include "features/heroes/TabButtonCell.h"

#include "ui/tabs/TabLooks.h"

static Class<TabButtonCell> tabButtonCellEntry{"TabButtonCell"};

void TabButtonCell::Show(bool isSelected) {
  if (image) image->SetSpriteName(isSelected ? *selectImageName : *unSelectImageName);
  TabLooks::ShowOnly({unSelectLabel, selectLabel}, isSelected);
}

void TabButtonCell::SetLock(bool value) {
  isLock = value;
  ShowLock(value);
}

void TabButtonCell::OnClick(PointerEvent&) {
  if (!isLock) onClick(clickType);
}
