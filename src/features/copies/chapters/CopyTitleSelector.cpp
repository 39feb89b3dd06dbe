/*
 * Switches the titles between lit and dark nodes, and tells the owner through one callback which
 * type of chapters to show.
 */
#include "features/copies/chapters/CopyTitleSelector.h"

static Class<CopyTitleItem> copyTitleItemEntry{"CopyTitleItem"};
static Class<CopyTitleSelector> copyTitleSelectorEntry{"CopyTitleSelector"};

void CopyTitleItem::Select(bool isSelect) {
  isSelected = isSelect;
  for (Node* lit : {DiOn.Get(), textOn.Get()}) lit->SetActive(isSelect);
  for (Node* dark : {DiOff.Get(), textOff.Get()}) dark->SetActive(!isSelect);
}

void CopyTitleSelector::Switch(msg::ChapterType type) {
  const bool isMain = type == msg::ChapterType::MAINLINE;
  normalItem.SetActive(isMain);
  if (isMain) personalItem.SetActive(false);
  // Stored before the callback runs, so a listener that asks CurType gets the new type.
  curType = type;
  OnSwitchTitleCallback(type);
}

template ClassInfo& ClassInfo::Of<CopyTitleItem>();
template ClassInfo& ClassInfo::Of<CopyTitleSelector>();
