#pragma once
#include "ui/pages/SubContentBase.h"

// The content of a tab that is seen only while its tab is the chosen one, and is told when that begins and ends.
class HearingTab : public SubContentBase {
 public:
  virtual void Open() {}   // the player comes from another tab
  virtual void Leave() {}  // for another tab, or with the page

  void OnShowTab() final;
  void CloseTab() final;
  void OnPageClose() override { CloseTab(); }
};
