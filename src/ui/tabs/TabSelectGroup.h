#pragma once
#include "ui/tabs/TabSelectItem.h"

// Tabs of which the clicked one is selected. Those that code makes are put into `Items` before `InitSelectGroup`.
class TabSelectGroup : public Component {
 public:
  Setting<bool> defultSelectFirst{this, "defultSelectFirst"};  // each time that it is shown
  std::vector<Handle<TabSelectItem>> Items;
  int curSelectIndex = 0;

  void InitSelectGroup();
  void SelectFirstTab();
  void OnSelectChange(TabSelectItem& selectItem);

  void OnEnable() override;

 private:
  void ClickFirst();

  UiList<TabSelectItem> items{this, "items", 0};
  bool isInit = false;
};
extern template ClassInfo& ClassInfo::Of<TabSelectGroup>();
