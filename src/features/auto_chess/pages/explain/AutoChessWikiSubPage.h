/*
 * Remembers the chosen tab in shown, so that the page opens at the same tab when it is shown
 * again, and at the first one initially.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "ui/pages/SubContentBase.h"
#include "ui/shared_pages/ExplainPage.h"

// The rules in words, below tabs of their own.
class AutoChessWikiSubPage : public TabContent {
 public:
  void OnShowTab() override { OpenTab(shown); }
  void OpenTab(int index);

 private:
  Ui<Node> contentRoot{this, "contentRoot"};
  Cell<ExplainPageLine> paragraphTemplate{this, "paragraphTemplate"};
  Choices<Toggle> tabs{this, "tabs", 6, &AutoChessWikiSubPage::OpenTab};
  int shown = 0;
};
