#pragma once
#include "ui/pages/SubContentBase.h"
#include "ui/tweens/UGUITweens.h"

class RechargePageNew;

// What a tab of the recharge page shows. The page asks the server whenever the tab is shown, after a purchase too, and
// the tab hears the answer itself:
//   void WelfareShop::Open() { On(&WelfareShop::WelfareList); }
class RechargeTab : public SubContentBase {
 public:
  virtual void Open() {}   // the player comes from another tab; what `On` registers from here on ends with the tab
  virtual void Leave() {}  // for another tab, or with the page

  void OnShowTab() final;
  void CloseTab() final;
  void OnPageClose() override { CloseTab(); }
  Scope& Lasting() { return IsShow() ? whileShown : SubContentBase::Lasting(); }

 protected:
  RechargePageNew* Host() const;  // none where another page holds the tab
  void ShowEmpty(bool isEmpty);   // the page's picture for "nothing here"
  void SlideIn();

 private:
  Scope whileShown;
  Maybe<UGUITweenPosition> slide{this, "slide"};
};
