#pragma once
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// A page of tasks that slides in beside the scene, which moves aside so that the player stays in view.
class SideTaskPage : public QXPage {
 public:
  void OnDisable() override;
  void DoOpen() override;
  void DoReopen() override { SlideIn(); }  // it may be on its way out
  void DoClose(bool immediately) override;

 private:
  void SlideIn();
  void SlideOut();

  Ui<UGUITweenPosition> tweenAnim{this, "tweenAnim"};
  Ui<Node> bgRect{this, "bgRect"};  // as wide as what it covers of the screen
  Ui<Button> closeBtn{this, "closeBtn", &SideTaskPage::SlideOut};
};
