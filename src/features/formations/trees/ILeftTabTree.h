#pragma once
#include "engine/lists/ScrollView.h"
#include "features/formations/trees/ILeftTab.h"

// A list beside a formation: of formations, layouts or heroes. It is filled anew whenever it is shown.
class ILeftTabTree : public Component {
 public:
  Callback<void(int index)> onTabClick;

  virtual void Refresh() = 0;
  virtual ILeftTab* GetTab(int index) const = 0;
  ILeftTab* GetCurSelectTab() const { return curSelectTab ? GetTab(*curSelectTab) : nullptr; }
  void Show();
  void Hide() { node.SetActive(false); }
  virtual void SelectTab(int index);  // as if it was pressed, also where the list has no such cell

 protected:
  void Prepare(ILeftTab& tab, int index);
  virtual void OnLeftTabClick(ILeftTab& tab) { SelectTab(tab.index); }
  Ui<ScrollView> leftTabGrid{this, "leftTabGrid"};

 private:
  Routine ShowChosen();
  std::optional<int> curSelectTab;
};

template <class Tab>
class LeftTabTreeOf : public ILeftTabTree {
 public:
  Tab* GetTab(int index) const override {
    for (const auto& tab : leftTabPrefab.Shown()) {
      if (tab->index == index) return tab;
    }
    return nullptr;
  }

 protected:
  Cell<Tab> leftTabPrefab{this, "leftTabPrefab"};
};
