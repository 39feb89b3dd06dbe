#include "ui/pages/SubContentTabPage.h"

void SubContentTabPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    if (!tabs[i].Group()) tabs[i].SetGroup(&tabs[i].node.Parent()->GetOrAdd<ToggleGroup>());
    tabs[i].onChange.Add([this, i](bool isOn) {
      if (isOn) OpenTab(i);
    });
  }
}

void SubContentTabPage::DoOpen() {
  for (Node* old : subContentObjs) Destroy(old);  // of the last time, if the page was kept in memory
  subContentObjs.assign(tabPageNames->size(), nullptr);
  curSubContent = nullptr;
  curTabIndex = -1;
  const int tabIndex = Params().Is<SubContentTabPageParam>() ? Param<SubContentTabPageParam>().tabId : 0;
  OpenTab(tabIndex);
  if (tabIndex >= 0 && tabIndex < tabs.Count()) tabs[tabIndex].SetOn(true);
  QXPage::DoOpen();
}

void SubContentTabPage::OpenTab(int tabIndex) {
  if (tabIndex < 0 || tabIndex >= tabs.Count() || tabIndex == curTabIndex) return;
  if (curSubContent) curSubContent->CloseTab();
  auto& content = subContentObjs.at(tabIndex);
  const bool isNew = !content;
  if (isNew) content = MakeTabContent(*this, "restobundle/" + tabPageNames->at(tabIndex), subContentParent);
  curSubContent = content ? content->Get<SubContentBase>() : nullptr;
  curTabIndex = tabIndex;
  if (!curSubContent) return;
  if (isNew) {
    curSubContent->ShowTab(std::vector<Any>());
  } else {
    curSubContent->ReShowTab();
  }
}

void SubContentTabPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  for (const auto& content : subContentObjs) {
    if (auto* shown = content ? content->Get<SubContentBase>() : nullptr) shown->OnPageClose();
  }
}
