#include "ui/tabs/TabSelectGroup.h"

static Class<TabSelectGroup> tabSelectGroupEntry{"TabSelectGroup"};

void TabSelectGroup::OnEnable() {
  if (!std::exchange(isInit, true)) Items.insert(Items.begin(), items.begin(), items.end());
  InitSelectGroup();
}

void TabSelectGroup::InitSelectGroup() {
  for (TabSelectItem* item : Items) {
    if (!item) continue;
    item->callBack = {this, &TabSelectGroup::OnSelectChange};
    item->Regist();  // they are enabled after their group, too late for the first click
  }
  if (defultSelectFirst) ClickFirst();
}

void TabSelectGroup::SelectFirstTab() {
  ClickFirst();
  curSelectIndex = 0;
}

void TabSelectGroup::ClickFirst() {
  if (!Items.empty() && Items.front() && Items.front()->selectButton) Items.front()->selectButton->Click();
}

void TabSelectGroup::OnSelectChange(TabSelectItem& selectItem) {
  for (size_t i = 0; i < Items.size(); ++i) {
    if (!Items[i]) continue;
    const bool isSelect = Items[i]->EqualsSelectItem(selectItem);
    Items[i]->ChangeStage(isSelect);
    if (isSelect) curSelectIndex = static_cast<int>(i);
  }
}

template ClassInfo& ClassInfo::Of<TabSelectGroup>();
