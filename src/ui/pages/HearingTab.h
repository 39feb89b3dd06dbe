#pragma once
#include "ui/pages/SubContentBase.h"

// The content of a tab that hears things, by `On`, for exactly as long as its tab is the chosen one.
class HearingTab : public SubContentBase {
 public:
  virtual void Open() {}   // the player comes from another tab
  virtual void Leave() {}  // for another tab, or with the page

  void OnShowTab() final;
  void CloseTab() final;
  void OnPageClose() override { CloseTab(); }
  Scope& Lasting() { return IsShow() ? whileShown : SubContentBase::Lasting(); }

 private:
  Scope whileShown;
};
