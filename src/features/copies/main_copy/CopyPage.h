#pragma once
#include "features/copies/main_copy/MainCopyPanel.h"
#include "ui/pages/QXPage.h"

// The main copy: the story's chapters, fought section by section. It takes no touches while the chapters move.
class CopyPage : public QXPage {
 public:
  using Parameter = CopyPageParam;

  void DoOpen() override;
  void DoReopen() override;
  void DoRefresh() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;

 private:
  void ChapterFistOpenStart() { eventMask.SetActive(true); }
  void ChapterFistOpenEnd() { eventMask.SetActive(false); }

  Ui<MainCopyPanel> mainCopyPanel{this, "mainCopyPanel"};
  Ui<Node> eventMask{this, "eventMask"};
};
