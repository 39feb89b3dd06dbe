#pragma once
#include "ui/tabs/SelectTabCommponent.h"

// A column of tabs that is made anew each time, with lines between them. No tab is selected until `OnClickTab`.
//   tabs->InitTabList({1, 2, 3}, "SaleTabTitle_{0}", [this](int index) { ShowSale(index); });  tabs->OnClickTab(0);
class UGUILeftSelectTab : public SelectTabCommponent {
 public:
  using Selected = Callback<void(int index)>;
  using Created = Callback<void(Node& tab, int key)>;  // may dress each tab

  void InitTabList(const std::vector<int>& tabKey, const std::vector<std::string>& titles, Selected tabSelectAction,
                   const Created& tabCreateCall = {});
  void InitTabList(const std::vector<int>& tabKey, std::string_view titleFormat, Selected tabSelectAction);

  static void Blank(Node& node);

  Setting<float> lineStartPos{this, "lineStartPos", -92.f}, lineHight{this, "lineHight", 88.f};

 private:
  void DrawLines(size_t count);
  Maybe<Node> lineRoot{this, "lineRoot"}, linePref{this, "linePref"};
  std::vector<Handle<Node>> lines;
};
extern template ClassInfo& ClassInfo::Of<UGUILeftSelectTab>();
