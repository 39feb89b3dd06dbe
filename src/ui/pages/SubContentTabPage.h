#pragma once
#include "ui/pages/SubContentBase.h"

struct SubContentTabPageParam {
  int tabId = 0;  // which tab is shown first
};

// A page whose toggles switch between contents; each is made from its template when its tab is first shown.
class SubContentTabPage : public QXPage {
 public:
  using Parameter = SubContentTabPageParam;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  virtual void OpenTab(int tabIndex);

 protected:
  Setting<std::vector<std::string>> tabPageNames{this, "tabPageNames"};  // below "restobundle/"
  UiList<Toggle> tabs{this, "tabs"};
  Ui<Node> subContentParent{this, "subContentParent"};
  std::vector<Handle<Node>> subContentObjs;
  Handle<SubContentBase> curSubContent;
  int curTabIndex = -1;

  void OnCreate() override;
};
