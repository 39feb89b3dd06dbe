#pragma once
#include "ui/buttons/ButtonCDComponent.h"

// A column of tabs, each known by a key. The selected look is an object of its own that lies over its tab.
class SelectTabCommponent : public Component {
 public:
  using Clicked = Callback<void(int index, bool isRefresh)>;

  // May be called again: the tabs are used anew. None is selected afterwards.
  void InitTabList(const std::vector<int>& tabKey, const std::vector<std::string>& titleFormat,
                   Clicked tabSelectAction);
  int GetCacheKeyByItemIndex(int itemIndex) const;
  void OnClickTab(int index) { Select(index, false); }
  void OnClickTabUpdate(int index) { Select(index, true); }

  static void Blank(Node& node);

  Setting<float> tabStartPos{this, "tabStartPos", 220.f}, tabHeight{this, "tabHeight", 90.f};
  Maybe<ButtonCDComponent> CD{this, "CD"};

 protected:
  static void BlankTabs(Node& node);
  void FitBlankTabs();
  void ClearTabList();
  std::vector<Handle<Node>> unselect, select;

 private:
  Node& Item(std::vector<Handle<Node>>& kept, size_t index, const Node& pref, Node& root, const std::string& title);
  void Select(int index, bool isRefresh);

  Ui<Node> unSelectRoot{this, "unSelectRoot"}, selectRoot{this, "selectRoot"};
  Ui<Node> unselectPref{this, "unselectPref"}, selectPref{this, "selectPref"};
  Clicked tabClickCall;
};
extern template ClassInfo& ClassInfo::Of<SelectTabCommponent>();
