#include "ui/tabs/TabBtnGroup.h"

#include "framework/tools/UExtensions.h"

static Class<TabBtnGroup> tabBtnGroupEntry{"TabBtnGroup"};

void TabBtnGroup::ShowBtn(const Node* obj) {
  for (Node* look : m_SelectedTabBtns) SetActiveEx(look, look == obj);
}

void TabBtnGroup::HideBtn(const Node* obj) {
  for (Node* look : m_UnselectedTabBtns) SetActiveEx(look, look != obj);
}

template ClassInfo& ClassInfo::Of<TabBtnGroup>();
