#pragma once
#include "ui/pages/HearingTab.h"
#include "ui/tweens/UGUITweens.h"

class RechargePageNew;

// What a tab of the recharge page shows. The page asks the server whenever the tab is shown, after a purchase too, and
// the tab hears the answer itself:
//   void WelfareShop::Open() { On(&WelfareShop::WelfareList); }
class RechargeTab : public HearingTab {
 protected:
  RechargePageNew* Host() const;  // none where another page holds the tab
  void ShowEmpty(bool isEmpty);   // the page's picture for "nothing here"
  void SlideIn();

 private:
  Maybe<UGUITweenPosition> slide{this, "slide"};
};
